namespace Hotfix.Game.Modules;

/// <summary>Whether the final item of one island has been obtained.</summary>
public sealed class SceneFinally(int sceneId, int finallyId, bool complete)
{
    public int SceneId { get; } = sceneId;

    /// <summary>The goods id of the final item.</summary>
    public int FinallyId { get; } = finallyId;
    public bool Complete { get; private set; } = complete;

    public void CheckComplete(int goodsId) => Complete |= goodsId == FinallyId;

    public void ResetComplete() => Complete = false;
}
