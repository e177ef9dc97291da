/*
 * Pairs an activity id with the record from which SceneEntity loads its properties.
 */
using Clientproto;

namespace Hotfix.Game.Entities;

public sealed record SceneEntityContext(int ActivityId, Scene Data);
