/*
 * Counts down to the festival's OpenTime, so the base class closes the window when the festival
 * starts, and shows its preview text and picture.
 */
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Activities;

/// <summary>Announces a festival that has not opened yet.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityNoticePanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public class ActivityNoticePanel : FestivalNewsPanel
{
    protected override long EndTime => ActObj.OpenTime;

    protected override void InitSet() => Show(ActObj.PreviewText, ActObj.PreviewResource);

    /// <summary>
    /// Replaces the base closing with a clip, so the template's root needs an Animation component.
    /// </summary>
    protected override Task PlayClose() =>
        Object.GetComponent<Animation>()!.PlayUntilFinished(ShopWindow.HideClip, GetDestroyCancellationToken());
}
