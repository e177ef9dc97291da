namespace Hotfix.Game.Scenes.Board;

/// <summary>A craftsman's job: the site that he works on, and the seconds that he takes off its time.</summary>
public sealed record CraftsmenWorkingContext(ulong EntityId, ulong TargetEntityId, int ReduceTimes, Cell WorkPlace);
