using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.UI.Activities;

/// <summary>A little light over the board that carries festival points. A tap collects them; it can be dragged out of the way.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityElf.prefab")]
public sealed class ActivityElf : UIObject
{
    /// <summary>Milliseconds.</summary>
    private const int BurstTime = 800;

    [Component("/")]
    public UIObjectMovement Movement = null!;

    [GameObject("Elf")]
    public SceneObject ElfEffect = null!;

    [GameObject("Burst")]
    public SceneObject BurstEffect = null!;

    private readonly ActivityModule _activityModule = GetModule<ActivityModule>();
    private ActivityElfContext? _elfContext;
    private bool _isDrag,
        _isClick;

    public void SaveLocalPosition()
    {
        if (_elfContext != null)
            _activityModule.SetElfPosition(_elfContext, Movement.RestPosition);
    }

    [ComponentEvent("Elf", ViewEventType.ButtonClick)]
    public void OnElfClick()
    {
        if (_isDrag || _isClick || _elfContext == null)
            return;
        _isClick = true;
        Movement.Enabled = false;
        var app = GameApp.Instance();
        _activityModule.AddActivity(
            _elfContext,
            app.UICamera!.ScreenToWorld(app.SceneCamera!.WorldToScreen(Transform.Position)) with
            {
                Z = 1,
            }
        );
    }

    /// <summary>Plays the burst effect and then recycles the view.</summary>
    public async Task OnRecycle()
    {
        (BurstEffect.Active, ElfEffect.Active) = (true, false);
        await Wait.Milliseconds(BurstTime, GetDestroyCancellationToken());
        Recycle();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _elfContext = context as ActivityElfContext;
        Movement.AddBeginDragEvent(() => _isDrag = true);
        Movement.AddEndDragEvent(() =>
        {
            SaveLocalPosition();
            _isDrag = false;
        });
        return base.OnOpen(context);
    }
}
