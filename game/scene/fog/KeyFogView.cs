using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// A cloud that shows the conditions of its locked area. Once they are met, it thins and shows the popup that activates the area.
/// </summary>
public abstract class KeyFogView<TLocked, TKey> : BaseFogView
    where TLocked : UIObject
    where TKey : UIObject
{
    // The locked popup is created once, and the reveal runs once.
    private bool _canCreateLocked = true,
        _canUpdateUnlocked = true;

    /// <summary>
    /// Whether this view has shown the area locked. If not, the reveal animation is skipped and the items have their views already.
    /// </summary>
    private bool _wasLocked;

    protected TLocked? LockedPopup { get; private set; }
    protected TKey? KeyPopup { get; private set; }

    /// <summary>Whether the area is near enough in the unlock order to show its conditions.</summary>
    protected virtual bool IsNext => true;

    /// <summary>Binds the members of the island's fog class, of this one and of the base.</summary>
    protected override int GetBindingDepth() => 3;

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        if (Area.State == AreaState.Locked)
            await UpdateLocked();
        else
            await UpdateUnlocked();
        return true;
    }

    protected override bool OnClose()
    {
        LockedPopup?.Recycle();
        KeyPopup?.Recycle();
        return base.OnClose();
    }

    protected virtual async Task UpdateLocked()
    {
        _wasLocked = true;
        if (_canCreateLocked && IsNext)
        {
            _canCreateLocked = false;
            LockedPopup = await CreatePopup<TLocked>();
        }
        if (Area.State == AreaState.Locked) // the area may have been unlocked while the popup was loading
            ShowPopup(LockedPopup);
    }

    protected virtual void OnThinned() { }

    private async Task UpdateUnlocked()
    {
        LockedPopup?.SetVisible(false);
        if (_canUpdateUnlocked)
        {
            _canUpdateUnlocked = false;
            if (_wasLocked)
            {
                await Play(RevealClip);
                GoodsModule.ShowGoodsByArea(Area);
            }
            await ShowThinFog();
            OnThinned();
            KeyPopup = await CreatePopup<TKey>();
            ShowPopup(KeyPopup);
        }
        if (!IsPlaying(RevealClip))
            Animation.Play(LoopGlow);
    }
}
