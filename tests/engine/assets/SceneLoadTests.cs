/*
 * Loads scenes from the real content and checks their roots, their cameras and which scene is
 * active. Loading is asynchronous and advances with the game loop, so the tests go through Load,
 * which steps the loop until the task is done.
 */
using GameEngine;

namespace Tests.Engine.Assets;

public sealed class SceneLoadTests : IDisposable
{
    private readonly TestLoop _loop = new(content: true);

    public void Dispose() => _loop.Dispose();

    private Scene? Load(string path, bool additive = true)
    {
        var loading = _loop.Loop.Scenes.LoadAsync(path, additive);
        // Tries at most 1000 frames, with a short sleep in each to leave time for work on other
        // threads. The assertion below keeps Result from blocking forever on a task that never
        // ends.
        for (int i = 0; i < 1000 && !loading.IsCompleted; i++)
        {
            _loop.Step();
            Thread.Sleep(1);
        }
        Assert.True(loading.IsCompleted);
        return loading.Result;
    }

    [Fact]
    public void What_stands_below_the_template_becomes_the_scene()
    {
        var island = Load("Assets/Bundles/Scenes/Island4/Island4")!;
        Assert.Equal("Island4", island.Name);
        Assert.Same(island, _loop.Loop.Scenes.Find("Island4"));
        Assert.Equal(["Board", "CacheLayer", "BoardCamera"], island.Roots.Select(root => root.Name));
        Assert.Same(island.Roots[2].GetComponent<Camera>(), _loop.Loop.Stage.WorldCamera);
        // An additive scene joins the others without becoming the active one.
        Assert.NotSame(island, _loop.Loop.Scenes.Active);

        var second = Load("Assets/Bundles/Scenes/Home/Home", additive: false)!;
        Assert.Equal([second], _loop.Loop.Scenes.All);
        Assert.Same(second, _loop.Loop.Scenes.Active);
        // Loading without additive removes the earlier scenes, and their roots go with them.
        Assert.Empty(island.Roots);
    }

    [Fact]
    public void References_between_its_roots_stay_within_the_scene()
    {
        _loop.ExpectErrors(); // the scene's start component finds no program
        var first = Load("Game")!;
        var second = Load("Game")!;
        // The same scene is loaded twice, so a reference resolved by name or shared between copies
        // could point into the wrong one. Each canvas must find the camera of its own copy.
        foreach (var scene in new[] { first, second })
            Assert.Same(scene, scene.Roots.First(root => root.Name == "Console").GetComponent<Canvas>()!.Camera!.Object.Scene);
    }

    [Fact]
    public void A_missing_scene_is_none()
    {
        _loop.ExpectErrors();
        Assert.Null(Load("Nowhere"));
        // A missing scene gives null rather than an exception, and is reported exactly once.
        Assert.Single(_loop.Errors);
    }
}
