namespace Hotfix.Game.Scenes.Board;

/// <summary>A craftsman works on a site and takes so many seconds off its time.</summary>
public sealed record CraftsmenWorkingContext(ulong EntityId, ulong TargetEntityId, int ReduceTimes, Cell WorkPlace);
