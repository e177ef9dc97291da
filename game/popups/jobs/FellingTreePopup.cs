/*
 * Prepares and starts one round of work at a tree or a rock. UpdateView builds the round with
 * CreateFellingInfo, keeps it in _currentFellingInfo and shows its price and time.
 * OnBtnFellingClick takes that stored round, checks the rounds left, then energy, then a worker,
 * and hands it to the callback from SetFellingCallBack. A gain of energy rewrites only the price,
 * while an activity refresh runs UpdateView again.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Ostrel.UI;
using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// Offers one round of work at a tree or a rock: rounds left, energy and time. A tap on the panel begins, one beside it closes. Open it with the
/// item.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/FellingTreePopup.prefab")]
public sealed class FellingTreePopup : PanelPopup
{
    private const string ActivityPowerIcon = PathDef.CoinsDir + "HomeCurrency1-1.png";

    [SubView("PanelBG/CommonComponentsGridSlider")]
    public CommonComponentsGridSlider Slider = null!;

    [Component("PanelBG/ButtonFelling/TextValue")]
    public UIText TextValue = null!;

    [Component("PanelBG/ButtonFelling/ImagePower")]
    public UIImage ImagePower = null!;

    [SubView("PanelBG/ImageTime")]
    public TimeCountdownItem ImageTimeBG = null!;

    [SubView("PanelBG/TimeCountdownPro")]
    public TimeCountdownProItem CountdownPro = null!;

    private readonly SceneModule _sceneModule = GetModule<SceneModule>();
    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    /// <summary>
    /// Set it before the player can tap, as the tap takes a worker and closes the popup whether or
    /// not a callback is there.
    /// </summary>
    private Func<ObResourcesContext, Task>? _func;
    /// <summary>
    /// Null until UpdateView finds a round. The button, the price refresh and the energy hint do
    /// nothing while it is null.
    /// </summary>
    private ObResourcesContext? _currentFellingInfo;

    /// <summary>
    /// Total and Left are read from the entity on every use, so a tap sees the counts of that
    /// moment and not those of the last UpdateView.
    /// </summary>
    private int Total => Entity.GetIntProperty(GoodsPropertyType.FellingTimes);
    private int Left => Entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes);

    /// <summary>The callback runs when the player starts the work and has the energy and a worker.</summary>
    public void SetFellingCallBack(Func<ObResourcesContext, Task> func) => _func = func;

    public async Task UpdateView()
    {
        if (SceneDef.IsActivityScene(_sceneModule.CurrentSceneId))
            ImagePower.Sprite = LoadAsset<Sprite>(ActivityPowerIcon);
        // With no rounds left the bar, the price, the time and the stored round stay as they were.
        if (Left < 1)
            return;
        await Slider.RefreshGridLayOut(Total, Left);
        // A tree's round is looked up by stage, Total - Left + 1: with 5 rounds and 3 left it is
        // stage 3.
        _currentFellingInfo = CreateFellingInfo();
        if (_currentFellingInfo is not { } work)
            return;
        TextValue.Value = PowerCost.Text(work.Consume);
        ShowTime(work.Time);
    }

    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonFelling", ViewEventType.ButtonClick)]
    public async Task OnBtnFellingClick()
    {
        // Left is checked again because UpdateView does not clear the stored round when the rounds
        // run out.
        if (Left <= 0 || _currentFellingInfo is not { } work)
            return;
        // Energy comes before the worker, so a player who lacks energy does not occupy a worker
        // for nothing.
        if (!_sceneModule.HaveEnoughPhysical(work.Consume))
        {
            await PowerCost.OfferMorePower(GetDestroyCancellationToken());
            return;
        }
        // WorkerFree short-circuits the test, so UseWorker is not called for such items. When
        // UseWorker returns false the popup stays open and the player gets a notice.
        if (Entity.GetBooleanProperty(GoodsPropertyType.WorkerFree) || _sceneModule.UseWorker(Entity.GoodsIndex))
        {
            // Not awaited, so the popup closes while the callback's task goes on.
            _func?.Invoke(work).Forget();
            FadeOutAndRecycle();
            return;
        }
        GetModule<GuideTipsArrowModule>().OnResponseTime(GuideTipsResponseTime.WorkerNoEnough);
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_WORKER");
        GameEvents.Dispatch(EventIdDef.RefreshBuildingToPaymentStatus);
    }

    [ComponentEvent("/", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
    public void OnBackgroundClick()
    {
        FadeOutAndRecycle();
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Entity.EntityId);
    }

    [Event(EventIdDef.ResourcesAddRefresh)]
    public void OnResourcesRefresh(IEvent e)
    {
        // The text is written again, though the price is the same, because its colour depends on
        // the energy that the player now has.
        if (
            _currentFellingInfo is { } work
            && e.TryGetContext<ResourceAddedEventContext>(out var gain)
            && gain.ResourceType == ResourceType.Power
        )
            TextValue.Value = PowerCost.Text(work.Consume);
    }

    /// <summary>A festival changes how long the work takes.</summary>
    [Event(EventIdDef.ActivityRefresh)]
    public Task OnActivityRefresh(IEvent e) => UpdateView();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        await UpdateView();
        if (_currentFellingInfo is { } work)
            await PowerCost.MarkNoPhysical(work.Consume);
        return true;
    }

    /// <summary>Null when the tables have no round of work for this item.</summary>
    private ObResourcesContext? CreateFellingInfo() =>
        Entity.GoodsType switch
        {
            GoodsTypeDef.Ore
                when GoodsUtils.GetMineralStarRecode(
                    Entity.GoodsId,
                    Level(GoodsPropertyType.MineralResourcesLevel),
                    Level(GoodsPropertyType.MineralResourcesStage)
                )
                    is { } mine => new(ItemWait.Shortest, mine.Physical, GoodsTypeDef.Ore),
            GoodsTypeDef.ResourcesTree
                when GameTables.Reader.GetRecord<ResourcesConf_ResourceTree_Record>(
                    "ResourcesId",
                    Entity.GoodsId,
                    "Stage",
                    Math.Min(Total, Total - Left + 1)
                )
                    is { } tree => new(tree.Time, tree.Consume, GoodsTypeDef.ResourcesTree),
            _ => null,
        };

    /// <summary>
    /// A missing level or stage counts as 1.
    /// </summary>
    private int Level(int property) => Entity.GetIntProperty(property, 1);

    private void ShowTime(int time)
    {
        // Times up to Shortest are not quickened, so both countdowns stay hidden for them, as for
        // ore, whose time is Shortest. Above it, one shows: a time of 60 cut to 45 activates
        // CountdownPro, and one left at 60 activates ImageTimeBG.
        int shortened = time > ItemWait.Shortest ? _goodsModule.Quicken(time, NpcAttributeType.Felling) : time;
        ImageTimeBG.SetActive(time > ItemWait.Shortest && shortened == time);
        CountdownPro.SetActive(shortened < time);
        ImageTimeBG.InitTime(time, isRefreshUI: true);
        CountdownPro.InitTime(time, shortened);
        CountdownPro.SetPropertyType(NpcPropertyType.Felling, time);
    }
}
