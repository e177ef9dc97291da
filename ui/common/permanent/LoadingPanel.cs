/*
 * Shows loading progress on a bar whose scale is the numeric values of LoadingType, up to Finish.
 * OnActivate sets that scale, and OnShow resets the bar and chooses the picture through Begin if
 * the panel was not visible. After that, UILoadingChange events move the bar. SetIsLogin has to
 * come before the show, because Begin is what turns the flag into a picture. The asset loader's
 * hurry mode begins on show and ends on hide.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>
/// The loading screen. After the login it shows the title picture and a tip, during travel a random picture. The progress is reset only
/// when the panel appears, not when it is shown again while visible.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Loading/Prefabs/LoadingPanel.prefab")]
[UIView(UILevel.Loading)]
public sealed class LoadingPanel : UIPanel
{
    /// <summary>
    /// The highest number among the ID_TIPSA_ texts, which count from 1; a new tip is drawn only if
    /// this is raised too.
    /// </summary>
    private const int TipCount = 9;

    [Component("SafeArea/SliderLoading")]
    public UISlider Slider = null!;

    [Component("SafeArea/SliderLoading/TextTip")]
    public UIText TextTip = null!;

    [Component("SafeArea/TextUID")]
    public UIText TextUID = null!;

    [GameObject("ImageBackground")]
    public SceneObject ImageBg = null!;

    [GameObject("ImageBackground2")]
    public SceneObject ImageBg2 = null!;

    private bool _isLogin = true;
    /// <summary>
    /// The ends of the bar's current range: it runs from the value of _oldLoading to that of
    /// _loading.
    /// </summary>
    private LoadingType _loading,
        _oldLoading;

    public void SetIsLogin(bool isLogin) => _isLogin = isLogin;

    [Event(EventIdDef.UIDUpdated)]
    public void OnUpdateUID(IEvent e) => TextUID.Value = "UID: " + HotfixApp.Instance().GetNetworkManager().GetPlayerUID();

    /// <summary>Moves the bar. Each loading stage covers the range from the previous stage's value to its own.</summary>
    [Event(EventIdDef.UILoadingChange)]
    public void OnLoadingChange(IEvent e)
    {
        if (!e.TryGetContext<LoadingContext>(out var progress))
            return;
        // The range moves on only when the type changes, so repeated reports of one stage keep the
        // same start.
        if (progress.Type != _loading)
            (_oldLoading, _loading) = (_loading, progress.Type);
        // If the previous stage had the value 20 and this one 60, 3 of 4 steps would give 0.75 *
        // 40 + 20 = 50. A stage without steps jumps to its own value, which also avoids a division
        // by zero.
        Slider.Value =
            progress.LoadingCount < 1
                ? (float)progress.Type
                : (float)progress.LoadFinishCount / progress.LoadingCount * (_loading - _oldLoading) + (float)_oldLoading;
    }

    protected override void OnActivate()
    {
        Slider.Max = (float)LoadingType.Finish;
        LogState();
    }

    protected override bool OnShow()
    {
        LogState();
        if (!Visible)
            Begin();
        GameLoop.Current.Assets.BeginHurry();
        return base.OnShow();
    }

    protected override bool OnHide()
    {
        GameLoop.Current.Assets.EndHurry();
        return base.OnHide();
    }

    private void LogState()
    {
        var state = HotfixApp.Instance().GetGameStateManager().GetCurrentState();
        Logger.Info(LogTagDef.View, "currentState1 is null: {0}, stateName: {1}, isLogin: {2}", state == null, state?.GetName(), _isLogin);
    }

    private void Begin()
    {
        Slider.Value = 0;
        (_loading, _oldLoading) = (LoadingType.None, LoadingType.None);
        ImageBg.Active = TextTip.Object.Active = _isLogin;
        ImageBg2.Active = !_isLogin;
        if (_isLogin)
            TextTip.SetLocalizeId($"ID_TIPSA_{RandomUtils.RangeContainsBoundary(1, TipCount)}");
        else
            ShowRandomPicture();
    }

    private void ShowRandomPicture()
    {
        var pictures = ImageBg2.Transform;
        // The range comes from the child count, so a picture added under ImageBackground2 joins
        // the draw without a code change.
        int shown = RandomUtils.Range(0, pictures.ChildCount);
        Logger.Info(LogTagDef.View, "Loading random imageIndex: {0}", shown);
        for (int i = 0; i < pictures.ChildCount; i++)
            pictures.GetChild(i).Object.Active = i == shown;
    }
}
