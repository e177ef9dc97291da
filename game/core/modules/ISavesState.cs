using Clientproto;

namespace Hotfix.Engine.Module;

/// <summary>
/// A module that owns a part of the player's state. Every upload begins with what the server sent, and each of these modules puts its own part
/// in its place; what no module owns goes back as it came.
/// </summary>
public interface ISavesState
{
    /// <summary>Replaces its part: lists and maps are not empty when it comes. <c>state.Scene</c> is the island on the screen.</summary>
    void Save(SetData state);
}
