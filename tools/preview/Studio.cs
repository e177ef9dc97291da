using System.Reflection;
using GameEngine;
using Ostrel.UI;
using SkiaSharp;

namespace Preview;

/// <summary>Shows templates on the game's own engine, without a window.</summary>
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
        EngineLog.Written += Listen;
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
                pictures.Add(($"{Path.GetFileNameWithoutExtension(template)} {at:0.00}", Shoot(template, at)));
            }
        Sheet.Save(_options.Output, pictures);
    }

    private SKImage Shoot(string template, float seconds)
    {
        var root = _loop.Assets.Load<Prefab>("Assets/Bundles/" + template);
        var stand = root.Get<Prefab>()!.Create();
        if (stand.Rect is not null)
            PutOnScreen(stand);
        else if (stand.GetComponentInChildren<Camera>() is not { } camera)
            LookAtBoard(stand);
        else
            camera.Size /= _options.Zoom;
        if (_options.ShowHidden)
            ShowAll(stand);
        if (_options.Play is { } clip)
            stand.GetComponentInChildren<Animation>()?.Play(clip);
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

    private static void PutOnScreen(SceneObject stand)
    {
        var screen = new SceneObject("Screen", rect: true);
        screen.Rect!.SizeDelta = new(ScreenSize.Width, ScreenSize.Height);
        screen.Transform.LocalScale = new(1 / ScreenSize.UnitsPerWorldUnit);
        screen.AddComponent<Canvas>().Camera = new SceneObject("Eye").AddComponent<Camera>();
        var ground = new SceneObject("Ground", screen.Transform, rect: true);
        ground.Rect!.SizeDelta = screen.Rect.SizeDelta;
        ground.AddComponent<Image>().Color = new(.47f, .73f, .36f);
        stand.Transform.SetParent(screen.Transform, keepWorld: false);
    }

    private void LookAtBoard(SceneObject stand)
    {
        var eye = new SceneObject("Eye");
        eye.Transform.Position = new(1.385f, .45f, 0);
        eye.AddComponent<Camera>().Size = 2.5f / _options.Zoom;
        stand.Transform.LocalPosition = default;
    }

    private static void ShowAll(SceneObject at)
    {
        at.Active = true;
        for (int i = 0; i < at.Transform.ChildCount; i++)
            ShowAll(at.Transform.GetChild(i).Object);
    }

    private void Listen(EngineLogKind kind, string text)
    {
        if (kind != EngineLogKind.Message)
            Problems.Add(text);
    }

    public void Dispose()
    {
        _loop.Dispose();
        _world.Dispose();
        EngineLog.Written -= Listen;
    }
}
