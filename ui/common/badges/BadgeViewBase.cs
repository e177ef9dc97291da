using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Common.Badge;

/// <summary>A red dot: seen while there is news under its id. The id, a text, may be the view's context, or come later.</summary>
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
            _badgeModule.AddValueChangedListener(context.BadgeId, OnBadgeValueChange);
            OnBadgeValueChange(_badgeModule.GetValue(context.BadgeId));
        }
        catch (Exception error) // a wrong id must not keep a screen from opening
        {
            Logger.Error(LogTagDef.UI, "{0}", error);
        }
    }

    /// <summary>Hidden, and deaf until the next context.</summary>
    public void Reset()
    {
        if (BadgeIdDef.IsValid(Context.BadgeId))
            _badgeModule.RemoveValueChangedListener(Context.BadgeId, OnBadgeValueChange);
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

    private void OnBadgeValueChange(int value)
    {
        SetVisible(value > 0);
        Refresh(value).Forget();
    }
}
