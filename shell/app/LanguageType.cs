/*
 * Numbers the languages; the player's stored choice is such a number, so keep them unchanged.
 */
namespace Game.Common;

public enum LanguageType
{
    English = 0,
    Russian = 1,
    German = 2,
    Dutch = 3,
    Spanish = 4,
    Japanese = 5,
    French = 6,
    TraditionalChinese = 7,
    Portuguese = 8,
    SimplifiedChinese = 9,
    Italian = 10,
    Korean = 11,
}
