/*
 * Provides the shared tags that mark which area of the program a log message belongs to. Callers
 * pass one to Logger, as NotificationController.Dump does with Game.
 */
using Ostrel.Core.Loggers;

namespace Game.Constant;

/// <summary>
/// Each tag is created once, when the class is first used, and the fields are read-only, so all
/// callers share the same instances.
/// </summary>
public static class LogTagDef
{
    public static readonly LogTag Unknown = new("Unknown");
    /// <summary>
    /// Inside this class the simple name Game means this field, not the namespace.
    /// </summary>
    public static readonly LogTag Game = new("Game");
    public static readonly LogTag View = new("View");
    public static readonly LogTag UI = new("UI");
    public static readonly LogTag Network = new("Network");
    public static readonly LogTag Editor = new("Editor");
    public static readonly LogTag Battle = new("Battle");
    public static readonly LogTag Lua = new("Lua");
    public static readonly LogTag Resource = new("Resource");
    public static readonly LogTag FileSystem = new("FileSystem");
    public static readonly LogTag Config = new("Config");
    public static readonly LogTag Audio = new("Audio");
    public static readonly LogTag PlayerSync = new("PlayerSync");
    public static readonly LogTag IAP = new("IAP");
    public static readonly LogTag Trigger = new("Trigger");
    public static readonly LogTag Plot = new("Plot");
    public static readonly LogTag Guide = new("Guide");
    public static readonly LogTag Ad = new("Ad");
    public static readonly LogTag SDK = new("SDK");
}
