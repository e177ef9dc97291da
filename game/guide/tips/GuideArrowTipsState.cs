/*
 * Progress of a tip arrow; saves store the numbers, so keep them.
 */
namespace Hotfix.Game.Modules;

public enum GuideArrowTipsState
{
    NO = 0,
    DOING = 1,
    HASDOING = 2,
}
