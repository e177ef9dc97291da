using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Activities;

/// <summary>The daily packs that can be bought on this island now.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "DailyGiftWindow.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class DailyGiftWindow : PagedGiftWindow
{
    [Event(EventIdDef.DailyGiftClose)]
    public Task OnDailyGiftClose(IEvent e) => CloseSelf();

    protected override async Task InitPages(object? context)
    {
        foreach (var gift in GetModule<DailyGiftModule>().GetDailyGifts())
            await AddPage<DailyGiftPage>(gift, gift.Config.Interface);
    }
}
