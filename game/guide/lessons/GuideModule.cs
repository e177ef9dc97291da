using Clientproto;
using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>
/// Tracks which lessons (guide groups) the player has started and finished, and the interface elements that they can point at. The step
/// reached is not saved: an interrupted lesson runs again from its first step.
/// </summary>
public sealed partial class GuideModule : ModuleBase, ISavesState
{
    private const int FirstGroup = 1;

    private readonly Dictionary<int, bool> _guideList = [];

    /// <summary>Started lessons. A finished one stays here until it has been saved and its completion event raised.</summary>
    private readonly List<int> _doingGuideList = [];
    private readonly Dictionary<string, Transform> _elements = [];
    private int _doingGuideGroup;

    private static int CurrentSceneId => GetModule<SceneModule>().CurrentSceneId;

    public bool GuideGroupIsComplete(int groupId) => _guideList.GetValueOrDefault(groupId);

    public bool GuideGroupIsDoing(int groupId) => groupId == _doingGuideGroup;

    public bool IsGuiding() => _doingGuideGroup >= 1 && !GuideGroupIsComplete(_doingGuideGroup);

    public bool GuideIsBelongScene(int groupId) => GuideUtils.GetGuideGroup(groupId)?.SceneId == CurrentSceneId;

    public IReadOnlyDictionary<int, bool> GetCompleteGuideIds() => _guideList;

    public IReadOnlyList<int> GetDoingGuideIds() => _doingGuideList;

    public int GetDoingGuideGroup() => _doingGuideGroup;

    /// <summary>The first begun and unfinished lesson of the island on screen, or 0.</summary>
    public int GetCurrentSceneDoingGuide() => _doingGuideList.Find(id => GuideIsBelongScene(id) && !GuideGroupIsComplete(id));

    public void AddGuideGroupIdToDoingGuideList(int groupId)
    {
        if (groupId >= 1 && !_doingGuideList.Contains(groupId))
            _doingGuideList.Add(groupId);
    }

    public void RemoveGuideGroupIdToDoingGuideList(int groupId) => _doingGuideList.Remove(groupId);

    /// <summary>Lessons point at parts of the interface by the names in <see cref="GuideId"/>.</summary>
    public void RegisterElement(string id, Transform element)
    {
        _elements[id] = element;
        GameEvents.Dispatch(EventIdDef.GuideElementRegister, id);
    }

    public void UnRegisterElement(string id) => _elements.Remove(id);

    public Transform? GetGuideElement(string id) => _elements.GetValueOrDefault(id) is var element && element != null ? element : null;

    [Event(EventIdDef.EnterGameAfter)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<EnterGameContext>(out var game))
            LoadScene(game.Data);
    }

    public void Save(SetData state)
    {
        state.GuideIds.Add(_guideList);
        state.CurGuideId = 0;
        state.CurGuideIds.AddRange(_doingGuideList);
    }

    protected override void OnDeactivate()
    {
        _sceneSource?.Cancel();
        RemoveGuideTrigger();
        RemoveAsyncGuideTrigger();
    }

    private void LoadScene(S2C_EnterScene saved)
    {
        _guideList.Clear();
        foreach (var (groupId, isComplete) in saved.GuideIds)
            _guideList[groupId] = isComplete;
        foreach (int groupId in saved.CurGuideIds.Prepend(saved.CurGuideId))
            AddGuideGroupIdToDoingGuideList(groupId);
        if (_doingGuideList.Count == 0 && _guideList.Count == 0)
            AddGuideGroupIdToDoingGuideList(FirstGroup);
        _doingGuideGroup = _doingGuideList.FindLast(id =>
            GuideUtils.GetGuideGroup(id)?.SceneId == saved.Scene.SceneId && !GuideGroupIsComplete(id)
        );
        SetHideGoodsGrids();
        RegisterGuideTrigger();
    }

    /// <summary>The board keeps the items on these cells hidden until the lesson ends.</summary>
    private void SetHideGoodsGrids()
    {
        if (IsGuiding())
            GetModule<BlockModule>().AddHideGoodsViewGrids(GuideUtils.ParseHideGoodsViewGrids(_doingGuideGroup));
    }
}
