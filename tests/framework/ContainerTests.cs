using Ostrel.Core.Components;

namespace Tests.Framework;

public class ContainerTests
{
    private sealed class Holder : Container;

    private sealed class Part : Component
    {
        public readonly List<string> Calls = [];

        protected override void OnCreate() => Calls.Add("create");

        protected override void OnDestroy() => Calls.Add("destroy");

        protected override void OnBind(IContainer target) => Calls.Add("bind");

        protected override void OnUnbind(IContainer target) => Calls.Add("unbind");

        internal void Tell(string text) => Calls.Add(text);
    }

    [Fact]
    public void Owns_one_component_of_a_class()
    {
        using var log = new LogRecorder();
        var holder = new Holder();
        holder.Create();
        var part = holder.AddComponent<Part>()!;
        Assert.Same(part, holder.AddComponent<Part>());
        Assert.Equal(["Error : Component 'Part' has already exist."], log.Lines);
        Assert.Same(holder, part.GetContainer());

        Assert.Null(holder.AddComponent(typeof(object)));
        Assert.Equal([part], holder.GetAllComponents());

        holder.Broadcast("Tell", "hello");
        holder.Broadcast("Unknown");
        holder.RemoveComponent<Part>();
        Assert.Null(part.GetContainer());
        Assert.Null(holder.GetComponent<Part>());
        Assert.Throws<KeyNotFoundException>(() => holder.GetComponent(typeof(Part)));
        Assert.Equal(["bind", "hello", "unbind", "destroy"], part.Calls);
    }

    [Fact]
    public void Ends_its_components_with_itself()
    {
        var holder = new Holder();
        holder.Create();
        var part = holder.AddComponent<Part>()!;
        holder.Destroy();
        Assert.Equal(["bind", "destroy"], part.Calls);
    }
}
