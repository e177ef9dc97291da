namespace Hotfix.Game.Scenes.Board;

/// <summary>Views to create for new items.</summary>
/// <param name="delay">Milliseconds.</param>
/// <param name="showInfoEntityId">The item whose popup opens without a tap, or 0.</param>
public sealed class GoodsViewAddContext(
    int delay,
    IEnumerable<ulong> entityIds,
    bool playAppearAnim,
    bool droppedEffect,
    ulong showInfoEntityId
)
{
    public int Delay { get; } = delay;
    public bool PlayAppearAnim { get; } = playAppearAnim;
    public bool DroppedEffect { get; } = droppedEffect;
    public List<ulong> EntityIds { get; } = [.. entityIds];
    public ulong ShowInfoEntityId { get; } = showInfoEntityId;
}
