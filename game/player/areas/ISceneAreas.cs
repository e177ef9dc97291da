namespace Hotfix.Game.Modules;

/// <summary>The fog areas of one island and the rules by which they unlock and open.</summary>
public interface ISceneAreas
{
    /// <summary>Builds the areas from the table. Those that the server has not saved are locked.</summary>
    void LoadAreas(int sceneId, IEnumerable<Clientproto.Area> data);

    void RemoveAllAreas();

    Area? GetArea(int areaId);

    IEnumerable<Area> GetAreas(AreaType areaType);

    IEnumerable<Area> GetActiveAreas();

    /// <summary>Whether the area's fog is shown as next in line.</summary>
    bool IsAboutToUnlockArea(int areaId);

    /// <summary>Returns the area that the player should open next, never land for sale.</summary>
    Area? GetNextUnlockArea(AreaType areaType);

    /// <summary>Returns false on the island's first visit, together with its starting areas.</summary>
    bool SceneAlreadyInitialized(out List<Area> areas);

    /// <summary>Opens an area. Returns false when that is not allowed or the player cannot pay.</summary>
    bool ActiveArea(int areaId);

    /// <summary>Opens all land that is bought but still locked, including land paid for while on another island.</summary>
    void OpenBoughtLand();

    void OnAfterEnterScene();

    void OnSceneLevelChange();

    void OnSceneKeyChange();

    void OnNpcAdd();

    /// <summary>Called when a kind of goods enters the album.</summary>
    void OnNewGoods(int goodsId);

    /// <summary>Called for every unlocked item that is added to the board.</summary>
    void OnAddGoods(int goodsId);
}
