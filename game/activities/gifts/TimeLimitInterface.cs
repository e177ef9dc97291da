namespace Hotfix.Common.Constant;

/// <summary>The layouts of a gift pack's window and page, by the number in their templates' names.</summary>
public enum TimeLimitInterface
{
    InterfaceA = 1,
    InterfaceB = 2,
    InterfaceC = 3,
}
