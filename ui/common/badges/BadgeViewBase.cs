using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Common.Badge;

/// <summary>A red dot that is visible while its badge value is above 0. The badge id is the open context or is set later.</summary>
public abstract class BadgeViewBase : UIItem
{
    private readonly BadgeModule _badgeModule = GetModule<BadgeModule>();

    public BadgeViewContext Context { get; private set; }

    public void SetContext(BadgeViewContext context)
    {
        Reset();
        Context = context;
        try
        {
            LinkBadgeView();
            RefreshBadge();
        }
        catch (Exception error) // a wrong id must not keep a screen from opening
        {
            Logger.Error(LogTagDef.UI, "{0}", error);
        }
    }

    /// <summary>Hides the dot and unlinks it from its badge.</summary>
    public void Reset()
    {
        UnlinkBadgeView();
        Context = default;
        SetVisible(false);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        Reset();
        if (context is string badgeId)
            SetContext(badgeId);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        Reset();
        return base.OnClose();
    }

    protected void LinkBadgeView() => _badgeModule.AddValueChangedListener(Context.GetBadgeId(), OnBadgeValueChange);

    protected void UnlinkBadgeView()
    {
        if (BadgeIdDef.IsValid(Context.GetBadgeId()))
            _badgeModule.RemoveValueChangedListener(Context.GetBadgeId(), OnBadgeValueChange);
    }

    protected void RefreshBadge() => RefreshBadge(_badgeModule.GetValue(Context.GetBadgeId()));

    protected void RefreshBadge(int value)
    {
        SetVisible(value > 0);
        Refresh(value).Forget();
    }

    private void OnBadgeValueChange(int value) => RefreshBadge(value);
}
