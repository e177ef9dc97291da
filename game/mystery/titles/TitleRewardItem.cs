/*
 * Fills one reward cell of TitlePanel from the title's ItemContexts and its activation state in
 * TitleModule.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;

namespace Hotfix.Game.UI.Mystery;

/// <summary>One reward of a title, grey and ticked once the title is activated.</summary>
[Asset("Assets/Bundles/UI/UIView/Title/Prefabs/TitleRewardItem.prefab")]
public sealed class TitleRewardItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [GameObject("Received")]
    public SceneObject Received = null!;

    /// <summary>
    /// The index must be below ItemContexts.Count, which the panel uses as its cell count.
    /// </summary>
    public async Task ResetUI(TitleContext title, int index)
    {
        Received.Active = GetModule<TitleModule>().IsTitleActivate(title.Number);
        // Greying waits for the refreshed icon and reuses the tick's state, so both agree.
        await ItemIcon.Refresh(title.ItemContexts[index]);
        ItemIcon.SetGrayed(Received.Active);
    }
}
