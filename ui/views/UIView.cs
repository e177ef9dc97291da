using System.Numerics;
using GameEngine;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

/// <summary>The base of all UI views. It plays the open and close sounds of its <see cref="SoundAttribute"/>.</summary>
public abstract class UIView : ObjectView, IUIView
{
    /// <summary>Returns null for a class without the attribute, such as most items.</summary>
    public UIViewAttribute? GetViewAttribute() => GetType().GetCustomAttributeEx<UIViewAttribute>(inherit: false);

    public void SetAnchoredPosition(float x, float y)
    {
        if (Transform is RectTransform rect)
            rect.AnchoredPosition = new Vector2(x, y);
    }

    /// <summary>Reparents the view and keeps its local position, rotation and scale.</summary>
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
