using Ostrel.Core.Base;
using Ostrel.Core.Singletons;

namespace Tests.Framework;

public class BaseObjectTests
{
    private sealed class Recorder : BaseObject<int>
    {
        public readonly List<string> Calls = [];

        protected override void OnCreate() => Calls.Add("create");

        protected override void OnCreate(int arg1) => Calls.Add($"create {arg1}");

        protected override void OnDestroy() => Calls.Add("destroy");

        public void Use() => ThrowIfDestroyed();
    }

    [Fact]
    public void Lives_from_create_to_destroy_and_may_live_again()
    {
        var recorder = new Recorder();
        recorder.Use();
        recorder.Create(7);
        recorder.Destroy();
        Assert.Throws<BaseObjectDestroyedException>(recorder.Use);
        recorder.Create();
        recorder.Use();
        recorder.Destroy();
        recorder.Destroy();
        Assert.Equal(["create 7", "destroy", "create", "destroy", "destroy"], recorder.Calls);
    }

    private sealed class Service : Singleton<Service>
    {
        public static bool Fails;
        public static Service? SeenInCreate;
        public bool IsCreated;

        protected override void OnCreate()
        {
            SeenInCreate = Instance();
            if (Fails)
                throw new InvalidOperationException();
            Thread.Sleep(20);
            IsCreated = true;
        }
    }

    [Fact]
    public void A_singleton_is_made_once_and_again_after_its_end_or_failure()
    {
        Service.Fails = true;
        Assert.Throws<InvalidOperationException>(Service.Instance);
        Service.Fails = false;

        var seen = new Service[4];
        Parallel.For(
            0,
            seen.Length,
            i =>
            {
                seen[i] = Service.Instance();
                Assert.True(seen[i].IsCreated, "No thread gets a half-made object.");
            }
        );
        Assert.All(seen, service => Assert.Same(Service.SeenInCreate, service));

        seen[0].Destroy();
        Assert.NotSame(seen[0], Service.Instance());
        Service.Instance().Destroy();
    }
}
