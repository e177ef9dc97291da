/*
 * Draws one stage of the track: its mark, the bar to the next stage and its reward. The dialog
 * calls SetHandler and then Open with the stage and its neighbours. OnOpen compares the player's
 * points with the stage to set bar and mark, and hands the reward and the callback to the reward
 * cell.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>One stage of the reward track, with the bar to the next one. Open it with a <see cref="ThemeRewardContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/ThemeIsLand/Prefabs/ThemeSliderItem.prefab")]
public sealed class ThemeSliderItem : UIItem
{
    private static readonly Vector3 _lastScale = new(1.2f, 1.2f, 1);

    [GameObject("Back")]
    public SceneObject Back = null!;

    [Component("Back/Slider")]
    public Slider Slider = null!;

    [Component("ImagePoint")]
    public UIImage ImagePoint = null!;

    [Component("TextCount")]
    public UIText TextCount = null!;

    [SubView("Reward")]
    public ThemeIslandRewardItem Reward = null!;

    private Action<bool> _handler = null!;

    /// <summary>Sets the callback that refreshes the dialog after a claim.</summary>
    public void SetHandler(Action<bool> refresh) => _handler = refresh;

    protected override async Task<bool> OnOpen(object? context)
    {
        var stage = (ThemeRewardContext)context!;
        var row = stage.Config;
        int beyond = stage.Point - row.ActivityPoints;
        Back.Active = !stage.IsLast;
        // With this stage at 10, the next at 30 and 25 points, the bar stands at 15 / 20 = 0.75;
        // with 5 points it stays at 0. The last stage has itself as next, so the divisor is raised
        // from 0 to 1.
        Slider.Value = Math.Max(0, beyond) / (float)Math.Max(1, stage.NextPoint - row.ActivityPoints);
        ImagePoint.Transform.LocalScale = stage.IsLast ? _lastScale : Vector3.One;
        ImagePoint.Sprite = LoadAsset<Sprite>(GetMarkPath(stage, isReached: beyond >= 0));
        TextCount.Value = row.ActivityPoints.ToString();
        // The state is not in the context but read from the module by index, so the index must be
        // the place in the module's own list.
        var state = GetModule<ThemeTaskModule>().GetAwardList(row.ThemeTaskID)[stage.Index].State;
        await Reward.SetData(row.Award, state, row.ThemeTaskID, stage.Index, _handler);
        return true;
    }

    /// <summary>
    /// The order of the arms matters: a single stage is both first and last, and gets the left mark
    /// until it is reached and the final mark afterwards.
    /// </summary>
    private static string GetMarkPath(ThemeRewardContext stage, bool isReached) =>
        isReached switch
        {
            true when stage.IsLast => ThemeIslandImagePath.FinalFinishedPointPath,
            true => ThemeIslandImagePath.FinishedPointPath,
            false when stage.IsFirst => ThemeIslandImagePath.LeftNormalPointPath,
            false when stage.IsLast => ThemeIslandImagePath.RightNormalPointPath,
            false => ThemeIslandImagePath.MiddleNormalPointPath,
        };
}
