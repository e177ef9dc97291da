using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>The offer of a window to shorten a wait by a video. The video takes off what the button promised when it was tapped.</summary>
public sealed class VideoOffer(AdvertisingType type, UIText text)
{
    /// <summary>The seconds that the button promises.</summary>
    public int Seconds { get; private set; }

    /// <summary>Whether there is a video, and the wait is long enough for it.</summary>
    public bool IsAvailable(long left) =>
        left >= FunctionUtils.GetIntValue(FunctionIdDef.BuildShowAdMinSecond) && AdvertisingUtils.CanShowAdvertising(type);

    /// <summary>Call it as the wait goes on, because the promise depends on the seconds left.</summary>
    public void Update(long left)
    {
        Seconds = AdvertisingUtils.CalculateSpeedUp(left);
        if (Seconds < left)
            text.SetLocalizeId("ID_BUTTON_SUODUANSHIJIAN", Seconds / 60);
        else
            text.SetLocalizeId("ID_BUTTON_LIJIWANCHENG");
    }

    /// <summary>Shows the video. If it was watched, shortens the wait by the promised seconds, even if the wait has gone on meanwhile.</summary>
    public async Task<bool> Watch(Action<int> shorten, CancellationToken token)
    {
        int promised = Seconds;
        if (!await HotfixApp.Instance().GetAdManager().Watch(type, token))
            return false;
        shorten(promised);
        return true;
    }
}
