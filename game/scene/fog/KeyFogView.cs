using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>A cloud that says what its area waits for. When that is there it thins, and the player may send it away.</summary>
public abstract class KeyFogView<TLocked, TKey> : BaseFogView
    where TLocked : UIObject
    where TKey : UIObject
{
    // Each of these happens once.
    private bool _canCreateLocked = true,
        _canUpdateUnlocked = true;

    /// <summary>The player has seen it thick. Else there is nothing to watch, and the items of the area are there already.</summary>
    private bool _wasLocked;

    protected TLocked? LockedPopup { get; private set; }
    protected TKey? KeyPopup { get; private set; }

    /// <summary>Whether it says already what it waits for.</summary>
    protected virtual bool IsNext => true;

    /// <summary>The classes of the islands have bound members of their own.</summary>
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
        if (Area.State == AreaState.Locked) // it may have come within reach meanwhile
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
                await Play(Thinning);
                GoodsModule.ShowGoodsByArea(Area);
            }
            await ShowThinFog();
            OnThinned();
            KeyPopup = await CreatePopup<TKey>();
            ShowPopup(KeyPopup);
        }
        if (!IsPlaying(Thinning))
            Animation.Play(LoopGlow);
    }
}
