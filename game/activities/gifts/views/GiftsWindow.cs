using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Activities;

/// <summary>All gift packs that are on sale on this island. Opened with a pack, it begins at that one's page.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "GiftsWindow.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class GiftsWindow : PagedGiftWindow
{
    [Event(EventIdDef.TimeLimitGiftClose)]
    public Task OnTimeLimitGiftClose(IEvent e) => CloseSelf();

    protected override async Task InitPages(object? context)
    {
        foreach (var gift in GetModule<TimeLimitGiftModule>().GetGifts())
            await AddPage<TimeLimitGiftPage>(gift, gift.Interface, isFocused: gift == context);
    }
}
