using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Activities;

/// <summary>The mark of one step on a festival's bar. Open it with whether the step is reached.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityProgressLine.prefab")]
public sealed class ActivityProgressLine : UIItem
{
    [GameObject("ActiveLine")]
    public SceneObject ActiveLine = null!;

    protected override Task<bool> OnOpen(object? context)
    {
        ActiveLine.Active = context is true;
        return base.OnOpen(context);
    }
}
