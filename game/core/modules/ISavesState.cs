using Clientproto;

namespace Hotfix.Engine.Module;

/// <summary>
/// A module that owns a part of the player's state. Every upload is built from nothing and replaces what the server has, so what no module writes
/// is lost.
/// </summary>
public interface ISavesState
{
    /// <summary>
    /// Writes the module's part, as a copy that later play does not change. <c>state.Scene</c> is the current island and has its id
    /// already.
    /// </summary>
    void Save(SetData state);
}
