/*
 * Fills a row with the icon and text of its link, and shows the locked button where the link
 * cannot be opened, so that a tap there gives a tip instead.
 */
using GameEngine;
using Hotfix.Game.Modules.Setting;
using Ostrel.Core.Utils;
using Ostrel.UI;

namespace Hotfix.Game.UI.Setting;

/// <summary>One community link. Open it with a <see cref="CommunityContext"/>.</summary>
public sealed class CommunityItem : UIItem
{
    [Component("ImageIcon")]
    public UIImage Icon = null!;

    [Component("TextDesc")]
    public UIText TextDesc = null!;

    [GameObject("ButtonLocked")]
    public SceneObject LockedObj = null!;

    private CommunityContext _communityContext = null!;

    [ComponentEvent("ButtonGo", ViewEventType.ButtonClick)]
    public void OnButtonGoClick() => Links.Open(_communityContext.Link);

    [ComponentEvent("ButtonLocked", ViewEventType.ButtonClick)]
    public Task OnButtonLockedClick() => TipDialog.Show("ID_COMMUNITY_FOWORD_TO", GetDestroyCancellationToken());

    protected override Task<bool> OnOpen(object? context)
    {
        _communityContext = (CommunityContext)context!;
        // IconPath is relative to the common UI directory.
        Icon.Sprite = LoadAsset<Sprite>(PathUtils.Combine(PathDef.UICommonDir, _communityContext.IconPath));
        // Checked at opening only; the row must be opened again to show a change.
        LockedObj.Active = !Links.CanOpen(_communityContext.Link);
        TextDesc.SetLocalizeId(_communityContext.CommentLocalizeId);
        return base.OnOpen(context);
    }
}
