/*
 * Chooses, for one request, the target server and whether the waiting panel shows.
 */
namespace Game.Network;

public sealed record NetworkOptions(ServerType ServerType, bool ShowWaiting);
