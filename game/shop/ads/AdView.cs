using GameEngine;

namespace Hotfix.Game.Ad;

/// <summary>An invisible view that carries the timer with which the video manager polls the video service's reports.</summary>
[Asset(Template, loadSync: true)]
[ViewLevel(ViewLevel.TopView)]
public sealed class AdView : GameObjectView
{
    public const string Template = "Assets/Bundles/Objects/Ad/AdManager.prefab";
    private const float Interval = .3f;

    protected override Transform? GetTopViewInitialParent() => null;

    protected override Task<bool> OnOpen(object? context)
    {
        Object.SurvivesSceneChanges = true;
        AttachTimer(Interval, HotfixApp.Instance().GetAdManager().UpdateLoadSencond, isLooped: true);
        return base.OnOpen(context);
    }
}
