/*
 * Fills in the start popup for a job that is paid with energy: it shows time and cost, and checks
 * the energy before the build starts.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Offers to build for a festival, which takes energy and no worker.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/ActivityBuildPopup.prefab")]
public sealed class ActivityBuildPopup : StartPopup
{
    [Component("PanelBG/ButtonSend/TextCount")]
    public UIText TextCount = null!;

    /// <summary>
    /// The price of the build is held in RemoveWitheredPower; the text and the check both read it
    /// here.
    /// </summary>
    private int Cost => Entity.GetIntProperty(GoodsPropertyType.RemoveWitheredPower);

    protected override void UpdateView()
    {
        Countdown.InitTime(Entity.GetIntProperty(GoodsPropertyType.WorkTime), isRefreshUI: true);
        TextCount.Value = PowerCost.Text(Cost);
    }

    [Event(EventIdDef.ResourcesAddRefresh)]
    public void OnResourcesRefresh(IEvent e)
    {
        // A gain of any other resource leaves the view alone.
        if (e.TryGetContext<ResourceAddedEventContext>(out var gain) && gain.ResourceType == ResourceType.Power)
            UpdateView();
    }

    protected override async Task<bool> Begin()
    {
        if (!SceneModule.HaveEnoughPhysical(Cost))
        {
            // False reports that nothing has begun, whatever the player does with the offer.
            await PowerCost.OfferMorePower(GetDestroyCancellationToken());
            return false;
        }
        GoodsModule.StartActivityBuild(Entity);
        return true;
    }
}
