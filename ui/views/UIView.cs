using System.Numerics;
using GameEngine;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

/// <summary>A part of the interface. It may be heard when it opens and closes.</summary>
public abstract class UIView : ObjectView
{
    /// <summary>Null for what is not marked, as most items are.</summary>
    public UIViewAttribute? GetViewAttribute() => GetType().GetCustomAttributeEx<UIViewAttribute>(inherit: false);

    public void SetAnchoredPosition(float x, float y)
    {
        if (Transform is RectTransform rect)
            rect.AnchoredPosition = new Vector2(x, y);
    }

    /// <summary>Its place, turn and size below the parent stay.</summary>
    public void SetParent(Transform? parent)
    {
        if (Transform != null)
            Transform.SetParent(parent, keepWorld: false);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (GetSounds() is { } sounds)
            PlaySound(sounds.GetSoundOnOpenCfgId(), sounds.GetSoundOnOpenDelay()).Forget();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        if (GetSounds() is { } sounds)
            PlaySound(sounds.GetSoundOnCloseCfgId(), sounds.GetSoundOnCloseDelay()).Forget();
        return base.OnClose();
    }

    private SoundAttribute? GetSounds() => GetType().GetCustomAttributeEx<SoundAttribute>(inherit: false);

    private async Task PlaySound(SoundIdDef sound, float delay)
    {
        if (sound == SoundIdDef.None)
            return;
        if (delay > 0)
            await Wait.Seconds(delay, GetDestroyCancellationToken());
        PlaySoundById(sound);
    }
}
