/*
 * Keeps the amount of one resource on screen in step with the player and scene modules. Opening
 * and the events lead to Refresh, which picks the source by ResourceType; money gains go straight
 * to Count instead. Count tweens _shown towards _target and passes each step to ShowNumber or
 * ShowPower, so a later change takes over from the number on screen. Workers and unlimited power
 * are drawn at once, without a count. ResourceType must be set before a refresh, because it
 * decides the source, the format and which events matter.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common;

/// <summary>
/// The counter of one resource. It animates to each new amount and shows a countdown to the next energy point or the end of a hired worker.
/// Its open context is the <see cref="ResourceType"/>.
/// </summary>
[Asset("Assets/Bundles/UI/UICommon/Coins/Prefabs/CoinComm.prefab")]
public partial class CoinCommon : UIItem
{
    private const int ValueLimit = 9_999_999,
        NormalFontSize = 32,
        SmallFontSize = 20;
    private const float BigScaleChange = 1.3f,
        ScaleTime = .25f,
        CountTime = .5f;

    [GameObject("Progress")]
    public SceneObject Progress = null!;

    [GameObject("CutTimeBg")]
    public SceneObject CutTimeBg = null!;

    [GameObject("Progress/Selected")]
    public SceneObject ProgressSelected = null!;

    [Component("Progress/Icon")]
    public UIImage Icon = null!;

    [Component("Progress/Number")]
    public UIText Number = null!;

    [Component("CutTimeBg")]
    public UIButton ButtonTime = null!;

    [Component("CutTimeBg/TimeVal")]
    public UIText TimeVal = null!;

    private Tween? _counting;
    /// <summary>
    /// _shown is the number last passed to the display by a count, and _target is where that count
    /// ends. They differ while a tween runs, so gains must be added to _target: if a count from 100
    /// to 150 is at 120 and 20 more arrive, the new target is 170, not 140.
    /// </summary>
    private int _shown,
        _target;

    protected PlayerModule PlayerModule { get; } = GetModule<PlayerModule>();
    protected SceneModule SceneModule { get; } = GetModule<SceneModule>();
    protected ResourceType ResourceType { get; private set; }

    protected bool IsMoney => ResourceType is ResourceType.Gold or ResourceType.Diamond;

    public void BindingResources(ResourceType resourceType)
    {
        ResourceType = resourceType;
        Refresh();
    }

    [Event(EventIdDef.ResourcesAddRefresh)]
    public void OnResourcesAdd(IEvent e)
    {
        // Events without a gain, or with a gain of another resource, are ignored, since every open
        // counter may receive them.
        if (!e.TryGetContext<ResourceAddedEventContext>(out var gain) || gain.ResourceType != ResourceType)
            return;
        // Money counts up by each gain as it lands, since more may still be flying. It is capped at the player's balance, because a payment
        // in between has already shown the whole balance.
        if (IsMoney)
            Count(
                (int)
                    Math.Min((long)_target + gain.DeltaValue, ResourceType == ResourceType.Gold ? PlayerModule.Gold : PlayerModule.Diamond),
                ShowNumber
            );
        else
            Refresh();
        StartCountdown();
    }

    [Event(EventIdDef.ResourcesSubRefresh)]
    public void OnResourcesSub(IEvent e)
    {
        if (e.TryGetContext<ResourceConsumedEventContext>(out var loss) && loss.ResourceType == ResourceType)
            RefreshAll();
    }

    [Event(EventIdDef.WorkerResourcesRefresh)]
    public void OnWorkersChange(IEvent e)
    {
        if (ResourceType == ResourceType.Worker)
            RefreshAll();
    }

    /// <summary>The optional payload delays the refresh by that many milliseconds, while the reward is flying.</summary>
    [Event(EventIdDef.RefreshUnlimitedPower)]
    public async Task OnUnlimitedPowerChange(IEvent e)
    {
        if (ResourceType != ResourceType.Power)
            return;
        // The token ends the wait when the object is destroyed, so the refresh below does not
        // touch a dead counter.
        if (e.GetContext() is int delay and > 0)
            await Wait.Milliseconds(delay, GetDestroyCancellationToken());
        RefreshAll();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // The context must be a boxed ResourceType; null fails here. The assignment comes first
        // because the refresh reads the property.
        ResourceType = (ResourceType)context!;
        RefreshAll();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _timer?.Cancel();
        // A tween left running would go on writing to the text and icon of a closed counter.
        _counting?.Kill();
        Icon.Transform.KillTweens();
        return base.OnClose();
    }

    private void RefreshAll()
    {
        Refresh();
        StartCountdown();
    }

    private void Refresh()
    {
        switch (ResourceType)
        {
            case ResourceType.Diamond:
                Count(PlayerModule.Diamond, ShowNumber);
                break;
            case ResourceType.Gold:
                Count(PlayerModule.Gold, ShowNumber);
                break;
            // Experience is accepted but draws nothing here, whereas a type without a case throws.
            case ResourceType.Exp:
                break;
            case ResourceType.Power:
                RefreshPower();
                break;
            case ResourceType.Worker:
                ShowWorkers();
                break;
            case ResourceType.Key:
                Count(SceneModule.CurrentKey, ShowNumber);
                break;
            case ResourceType.TicketLow:
                Count(SceneModule.CurrentTicketLow, ShowNumber);
                break;
            case ResourceType.TicketMiddle:
                Count(SceneModule.CurrentTicketMiddle, ShowNumber);
                break;
            case ResourceType.TicketHigh:
                Count(SceneModule.CurrentTicketHigh, ShowNumber);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(ResourceType), ResourceType, "The resource has no counter");
        }
    }

    private void RefreshPower()
    {
        // An expiry time equal to the current time already counts as expired.
        bool isUnlimited = SceneModule.UnlimitedPowerExpireTime > ServerClock.Now;
        if (Number.Object.Find("TextUnlimited") is { } mark)
            mark.Active = isUnlimited;
        if (!isUnlimited)
        {
            Count(SceneModule.CurrentPower, ShowPower);
            return;
        }
        // The running count must stop before the text is emptied, or its next step would write the
        // limited amount back through ShowPower.
        StopCounting();
        Number.SetEmptyString();
        // One of one draws a full bar, whatever the real amount is.
        ShowBar(1, 1);
    }

    private void ShowNumber(int value) => Number.Value = value.ToString();

    /// <summary>
    /// Runs for each step of the count, so the bar moves together with the text. Power may exceed
    /// its maximum: 120 of 100 is shown as 120/100 with the 120 in green, while 100 of 100 stays
    /// plain.
    /// </summary>
    private void ShowPower(int value)
    {
        int max = SceneModule.GetCurrentPowerMax();
        ShowBar(value, max);
        Number.Value = value > max ? $"<color=#8EEC38>{value}</color>/{max}" : $"{value}/{max}";
    }

    private void ShowWorkers()
    {
        int free = SceneModule.GetCurrentSceneFreeWorkerCount();
        Number.Value = ButtonTime.Selected
            ? $"{free}/<color=#A5DEF7>{SceneModule.CurrentWorker}</color>"
            : $"{free}/{SceneModule.CurrentWorker}";
    }

    private void ShowBar(int value, int max)
    {
        // A prefab without a slider simply has no bar. Max is assigned before Value, so that the
        // value meets the new range.
        if (Progress.GetComponent<UISlider>() is { } bar)
            (bar.Max, bar.Value) = (max, value);
    }

    /// <summary>
    /// Ends the count and shrinks the icon back to normal size. Without a count it does nothing, so
    /// an idle icon gets no tween. _shown keeps the last step, from which the next count starts.
    /// </summary>
    private void StopCounting()
    {
        if (_counting == null)
            return;
        _counting.Kill();
        _counting = null;
        Icon.Transform.KillTweens();
        Icon.Transform.TweenLocalScale(1, ScaleTime);
    }

    private void Count(int target, Action<int> show)
    {
        _target = target;
        // Nothing is left to animate, but the text is still written, because other parts of it,
        // such as the maximum power, may have changed.
        if (_shown == target)
        {
            StopCounting();
            show(target);
            return;
        }
        // Only the number tween is killed here, not through StopCounting, so the icon does not
        // begin to shrink between two counts in a row.
        _counting?.Kill();
        Icon.Transform.TweenLocalScale(BigScaleChange, ScaleTime);
        // Each step is stored in _shown before it is drawn. A count from 0 to 100 that is
        // interrupted at 40 by a target of 60 therefore goes on from 40 without a jump.
        _counting = Tween
            .Value(_shown, target, CountTime, value => show(_shown = value))
            .OnComplete(() =>
            {
                StopCounting();
                // The size is chosen by the final amount once the count ends: 9,999,999 keeps size
                // 32, and 10,000,000 gets size 20.
                if (IsMoney)
                    Number.FontSize = target <= ValueLimit ? NormalFontSize : SmallFontSize;
            });
    }
}
