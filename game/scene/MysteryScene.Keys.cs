using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Keys;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes;

// Each outer area that is unlocked leaves a key, and each key opens the next centre area.
public sealed partial class MysteryScene
{
    /// <summary>From the middle of the area to its key, clear of the lock sign, in canvas units.</summary>
    private static readonly Vector3 _keyOffset = new(-100, -100, 0);

    private readonly KeyModule _keyModule = GetModule<KeyModule>();
    private readonly Dictionary<ulong, KeyItem> _keyItems = [];

    [Event(EventIdDef.AreaUnlocked)]
    public void OnAreaUnlocked(IEvent e) => CreateMissingKeys();

    /// <summary>An area may have been unlocked while this view was loading and heard no events.</summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e) => CreateMissingKeys();

    [Event(EventIdDef.KeyCreated)]
    public Task OnKeyCreated(IEvent e) => e.TryGetContext<Key>(out var key) ? CreateKeyItem(key) : Task.CompletedTask;

    [Event(EventIdDef.KeyRemoved)]
    public void OnKeyRemoved(IEvent e)
    {
        if (e.TryGetContext(out ulong keyIndex) && _keyItems.Remove(keyIndex, out var item))
            item.Recycle();
        else
            Logger.Warning(LogTagDef.View, "OnKeyRemoved invalid key index {0}", keyIndex);
    }

    /// <summary>One key flies at a time, or two would be sent to the same area.</summary>
    [Event(EventIdDef.KeyUnlockArea)]
    public void OnKeyUnlockArea(IEvent e)
    {
        if (!e.TryGetContext<KeyUnlockAreaEventContext>(out var sent) || _keyItems.Values.Any(key => key.IsFlying))
            return;
        if (!_keyItems.TryGetValue(sent.KeyIndex, out var item))
            Logger.Warning(LogTagDef.View, "OnKeyUnlockArea invalid key index {0}", sent.KeyIndex);
        else if (sent.Area is not { } area)
            Logger.Warning(LogTagDef.View, "OnKeyUnlockArea invalid area");
        else if (!CenterFogPlaceholds.TryGetValue(area.FogName, out var place))
            Logger.Warning(LogTagDef.View, "OnKeyUnlockArea invalid fog {0}", area.FogName);
        else
        {
            MovingTowardsFog(area.Id);
            item.FlyTo(area.Id, place.Position);
        }
    }

    private void CreateMissingKeys()
    {
        foreach (var area in _keyModule.GetAreasWithoutKey())
            if (OuterFogPlaceholds.TryGetValue(area.FogName, out var place))
                _keyModule.CreateKey(FloatUIObject.ToLocal(place.Position) with { Z = 0 } + _keyOffset);
    }

    private async Task CreateKeyItems()
    {
        foreach (var key in _keyModule.GetAllKeys().ToList())
            await CreateKeyItem(key);
    }

    private async Task CreateKeyItem(Key key)
    {
        if (await CreateSubView<KeyItem>(UIObjectHigh, key) is { } item)
            _keyItems.Add(key.Index, item);
    }

    private void RecycleKeyItems()
    {
        foreach (var item in _keyItems.Values)
            item.Recycle();
        _keyItems.Clear();
    }
}
