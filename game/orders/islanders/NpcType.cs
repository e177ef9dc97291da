/*
 * Classifies islander table rows; HeroModule counts only PropertyNpc rows as heroes.
 */
namespace Hotfix.Common.Constant;

public static class NpcType
{
    public const int PropertyNpc = 1;
    public const int NormalNpc = 2;
}
