/*
 * Carries a hero's starting values into entity creation; unsaved heroes get level 1, experience 0.
 */
namespace Hotfix.Game.Entities;

public sealed record HeroEntityContext(int NpcId, int Level, int Exp);
