/*
 * Shows one team skill as a level bar. HeroPanel calls Init once with the skill and a tip
 * callback, then SetProperty after level-ups to read the numbers again.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>The team's level in one skill and its progress towards the next. A tap on the icon explains the bonuses.</summary>
public sealed class HeroPropertySlider : UIItem
{
    [Component("/")]
    public UISlider Slider = null!;

    [Component("Icon")]
    public RectTransform IconTrans = null!;

    [Component("Icon/TextLevel")]
    public UIText TextLevel = null!;

    [Component("TextValue")]
    public UIText TextValue = null!;

    private int _propertyType;
    private Func<int, Vector3, Task>? _func;

    public void Init(int propertyType, Func<int, Vector3, Task> showTip)
    {
        (_propertyType, _func) = (propertyType, showTip);
        SetProperty();
    }

    public void SetProperty()
    {
        // Without a count the widgets keep their contents. A NextLevelExp of 0 makes LevelBar draw
        // a full bar with the maximum text.
        if (GetModule<HeroModule>().GetPropertyCount(_propertyType) is { } count)
            new LevelBar(Slider, TextLevel, TextValue).Show(count.Level, count.Exp, count.NextLevelExp);
    }

    /// <summary>
    /// Reads the icon's position at the moment of the tap, so the tip follows the layout. Before
    /// Init there is no callback and the tap does nothing.
    /// </summary>
    [ComponentEvent("Icon", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIOpen2)]
    public Task OnBtnTipClick() => _func?.Invoke(_propertyType, IconTrans.Position) ?? Task.CompletedTask;
}
