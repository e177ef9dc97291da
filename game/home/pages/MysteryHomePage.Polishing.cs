/*
 * Runs the polishing corner of the page: the score bar, the count of kits and the prize. The
 * module holds the numbers, and InitMaintainContext copies them to the bar, the texts and the full
 * effect. A score change updates the kits at once but the bar only after the points have flown,
 * and the first such change also registers the corner with the guide. Taking the prize passes the
 * module the board cell beneath the corner's icon.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Mystery;
using Hotfix.Game.UI.Setting;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// The polishing corner: the points towards the prize, and the kits in hand.
public sealed partial class MysteryHomePage
{
    private const string RewardButton = "PanelBG/PanelLeftBottom/HomeMaintenanceRewardButton";
    private const string MaterialButton = "PanelBG/PanelLeftBottom/HomeMaintenanceMaterialButton";
    /// <summary>
    /// The size of the full bar; InitMaintainContext scales only the width.
    /// </summary>
    private const float FillWidth = 101,
        FillHeight = 23;

    /// <summary>Milliseconds in which the points of a polish fly to the bar.</summary>
    private const int ScoreFlyTime = 1000;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    [GameObject(RewardButton)]
    public SceneObject MaintainObj = null!;

    [Component(RewardButton + "/ImageScoreFillBg/ImageFill")]
    public RectTransform ImageFill = null!;

    [Component(RewardButton + "/ImageScoreFillBg/TextScore")]
    public UIText TextScore = null!;

    [Component(RewardButton + "/ImageScoreFillBg/Image")]
    public Transform MaintainItemIcon = null!;

    [GameObject(RewardButton + "/ScoreFullEffect")]
    public SceneObject ScoreFullEffect = null!;

    [Component(MaterialButton)]
    public Transform HomeMaintenanceMaterialButton = null!;

    [Component(MaterialButton + "/TextMaterialCount")]
    public UIText TextMaterialCount = null!;

    private readonly MaintainModule _maintainModule = GetModule<MaintainModule>();
    /// <summary>
    /// Set while the tips dialog is open and cleared by its close listener, so that a further tap
    /// does not open a second one.
    /// </summary>
    private ArtGoodsMaintainTipsDialog? _maintainTipsDialog;
    /// <summary>
    /// Turns true at the first score change and stays so, which keeps later changes from
    /// registering the guide element again.
    /// </summary>
    private bool _isMaintainReg;

    /// <summary>Takes the prize, which drops from the button onto the board, or tells how to earn it.</summary>
    [ComponentEvent(RewardButton, ViewEventType.ButtonClick)]
    public async Task OnHomeMaintenanceRewardButtonClick()
    {
        // The module decides whether the prize can be taken. True means it was, so the bar is
        // redrawn from the new score; false leads to the tips dialog.
        if (_maintainModule.OnReceiveScoreReward(GetCellBelow(MaintainItemIcon)))
            InitMaintainContext();
        else if (_maintainTipsDialog == null)
        {
            _maintainTipsDialog = await CreateTopView<ArtGoodsMaintainTipsDialog>(GetDestroyCancellationToken());
            _maintainTipsDialog?.SetCloseListener(() => _maintainTipsDialog = null);
        }
    }

    [ComponentEvent(MaterialButton, ViewEventType.ButtonClick)]
    public Task OnHomeMaintenanceMaterialButtonClick() =>
        CreateTopView<TipDialog>(GetDestroyCancellationToken(), context: LocalizationUtils.GetLocalizedText("ID_CONSERVATION_TIP"));

    [Event(EventIdDef.RawFlyItemToUIComplete)]
    public void OnRawFlyItemToUIComplete(IEvent e)
    {
        if (e.GetContext() is GoodsTypeDef)
            RefreshMaintainItemCount();
        else
            Logger.Error(LogTagDef.View, "OnRawFlyItemToUIComplete invalid context!");
    }

    [Event(EventIdDef.ViceIslandMaintainScoreChanged)]
    public async Task OnViceIslandMaintainScoreChanged(IEvent e)
    {
        RefreshMaintainItemCount();
        // The bar waits until the points have arrived; updating it at once would show the gain
        // before the icons land. The kit count above does not wait.
        await Wait.Milliseconds(ScoreFlyTime, GetDestroyCancellationToken());
        InitMaintainContext();
        if (_isMaintainReg)
            return;
        _isMaintainReg = true;
        _guideModule.RegisterElement(GuideId.MaintainButton, MaintainObj.Transform);
    }

    private void InitMaintainContext()
    {
        RefreshMaintainItemCount();
        // A negative maximum counts as 0, and points above the maximum are cut to it. With 30 of
        // 120 points the bar is 101 * 30 / 120 = 25.25 wide; with 150 of 120 the text is "120/120"
        // and the width 101. A maximum of 0 gives width 0 without dividing.
        int max = Math.Max(0, _maintainModule.GetMaintainPointMax());
        int shown = Math.Min(_maintainModule.GetMaintainPoint(), max);
        TextScore.Value = $"{shown}/{max}";
        ImageFill.SizeDelta = new(max > 0 ? FillWidth * shown / max : 0, FillHeight);
        ScoreFullEffect.Active = _maintainModule.IsPointFull;
    }

    private void RefreshMaintainItemCount() => TextMaterialCount.Value = _maintainModule.GetMaintainItemNum().ToString();

    private Cell GetCellBelow(Transform part)
    {
        var app = GameApp.Instance();
        // The button and the board are seen by different cameras, so screen space links them: UI
        // world to screen, screen to scene world, then into the goods layer's local space, whose X
        // and Y give the cell.
        var point = GoodsLayer.ToLocal(app.SceneCamera!.ScreenToWorld(app.UICamera!.WorldToScreen(part.Position)));
        return TilesUtils.PositionToTileLocation(new(point.X, point.Y));
    }
}
