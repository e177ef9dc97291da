using System.Reflection;
using GameEngine;
using Ostrel.UI;
using SkiaSharp;

namespace Preview;

/// <summary>Renders templates with the game's engine, without a window.</summary>
internal sealed class Studio : IDisposable
{
    private const float Frame = 1 / 60f;
    private readonly Options _options;
    private readonly SoftwareGraphics _graphics;
    private readonly Headless _world;
    private readonly GameLoop _loop;

    public List<string> Problems { get; } = [];

    public Studio(Options options)
    {
        _options = options;
        _graphics = new() { PixelsPerUnit = options.Scale };
        string content = typeof(Studio)
            .Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
            .First(a => a.Key == "BuiltContent")
            .Value!;
        _world = Headless.Create(content, graphics: _graphics);
        EngineLog.Written += OnLog;
        _loop = new(_world.Services);
        UICustomSetting.Localization = new Texts(_loop.Assets.Pack, options.Language);
    }

    public void Draw()
    {
        var pictures = new List<(string Name, SKImage Picture)>();
        foreach (string template in _options.Templates)
            for (int i = 1; i <= _options.Frames; i++)
            {
                float at = _options.At * i / _options.Frames;
                pictures.Add(($"{Path.GetFileNameWithoutExtension(template)} {at:0.00}", Render(template, at)));
            }
        Sheet.Save(_options.Output, pictures);
    }

    private SKImage Render(string template, float seconds)
    {
        var root = _loop.Assets.Load<Prefab>("Assets/Bundles/" + template);
        var instance = root.Get<Prefab>()!.Create();
        if (instance.Rect is not null)
            PutOnScreen(instance);
        else if (instance.GetComponentInChildren<Camera>() is not { } camera)
            LookAtBoard(instance);
        else
            camera.Size /= _options.Zoom;
        if (_options.ShowHidden)
            ShowAll(instance);
        if (_options.Play is { } clip)
            instance.GetComponentInChildren<Animation>()?.Play(clip);
        for (float t = 0; t < seconds; t += Frame)
            _loop.Step(Frame);
        _loop.Assets.FinishPictures();
        _loop.Step(0);
        var picture = SKImage.FromPixelCopy(
            new SKImageInfo(_graphics.Width, _graphics.Height, SKColorType.Rgba8888, SKAlphaType.Opaque),
            _graphics.Pixels
        );
        foreach (var left in _loop.Scenes.Active.Roots.ToArray())
            left.Destroy();
        root.Release();
        return picture;
    }

    private static void PutOnScreen(SceneObject instance)
    {
        var screen = new SceneObject("Screen", rect: true);
        screen.Rect!.SizeDelta = new(ScreenSize.Width, ScreenSize.Height);
        screen.Transform.LocalScale = new(1 / ScreenSize.UnitsPerWorldUnit);
        screen.AddComponent<Canvas>().Camera = new SceneObject("Camera").AddComponent<Camera>();
        var ground = new SceneObject("Ground", screen.Transform, rect: true);
        ground.Rect!.SizeDelta = screen.Rect.SizeDelta;
        ground.AddComponent<Image>().Color = new(.47f, .73f, .36f);
        instance.Transform.SetParent(screen.Transform, keepWorld: false);
    }

    private void LookAtBoard(SceneObject instance)
    {
        var cameraObject = new SceneObject("Camera");
        cameraObject.Transform.Position = new(1.385f, .45f, 0);
        cameraObject.AddComponent<Camera>().Size = 2.5f / _options.Zoom;
        instance.Transform.LocalPosition = default;
    }

    private static void ShowAll(SceneObject at)
    {
        at.Active = true;
        for (int i = 0; i < at.Transform.ChildCount; i++)
            ShowAll(at.Transform.GetChild(i).Object);
    }

    private void OnLog(EngineLogKind kind, string text)
    {
        if (kind != EngineLogKind.Message)
            Problems.Add(text);
    }

    public void Dispose()
    {
        _loop.Dispose();
        _world.Dispose();
        EngineLog.Written -= OnLog;
    }
}
