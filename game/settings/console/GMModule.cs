/*
 * Splits a typed line into tokens, finds the command by the first one and runs it. The bool result
 * tells whether the line was accepted, while the text for the log stays in one shared message
 * until the next Accept or Refuse, so callers read GetMessage right after ExecCommand. The
 * console's buttons bypass this lookup and call their actions directly. The module also owns the
 * debug panel, which therefore outlives the console window.
 */
using GameEngine;
using Hotfix.Game.UI.GM;
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.Modules;

/// <summary>The developer commands: runs a typed line, keeps its result message, and supplies the console's buttons.</summary>
public sealed partial class GMModule : ModuleBase
{
    public const string InputError = "Input error",
        CommandError = "Command error",
        ParameterCountError = "Parameter count error",
        ParameterContentError = "Parameter content error";

    /// <summary>
    /// Kept by hand: a command added to the table does not appear here by itself.
    /// </summary>
    public const string HelpMessage = """

        ssl [int] 设置场景等级
        ssk [int] 设置魔法棒数量
        aexp [int] 添加当前场景经验
        adr [int] [int] 添加资源[资源类型: 1钻石,2金币,7体力,9魔法棒][数值]
        am [int] [int] 添加指定数量材料
        dm [int] [int] 删除指定数量材料
        ag [int] [int] 添加物品[ID][个数]
        tar [int] 测试随机数算法
        tbr [int] [int] [int] 测试随机数算法生成两个数之间的随机数
        adp [int] 添加体力
        adm [int] [int] 添加材料
        ads 添加一组小精灵
        pch [int][int] 购买测试[商品类型][礼包ID]
        hpl [int][int] 设置总属性等级[属性ID][等级]
        tnp 测试解锁新食谱
        rpl [int][int] 运行剧情[剧情ID][起始节点ID(默认1)]
        rg [int] 运行引导
        sst 2020/5/12 12:50:20 设置游戏时间
        gst 查看游戏时间
        rst 重置服务器时间
        aom [int] 增加N分钟
        aoh [int] 增加N小时
        aod [int] 增加N天
        rgs [int] [int]... 清除特定Id的物品 
        ada [int] [int] 添加[活动ID][+/-活动值]
        cmk [int] 创建用于解锁副岛公共区域的羽毛[数量]
        rad 重置可观看广告次数
        sui [int] [true/false] 设置[UI位置][显示/隐藏]
            1----顶部UI（等级、钻石、金币...）
            2----左UI（任务、每日目标、活动）
            3----右UI（礼包、市场、移除...）
            4----所有UI
        mg [3/5] 一键合成场景内的物品（3合1 或 5合2）

        """;

    /// <summary>Takes all tokens of the line, the command's key first, and returns false when it refuses them.</summary>
    private delegate bool Command(string[] tokens);

    private readonly Dictionary<string, Command> _commands;
    private string _message = "";
    /// <summary>
    /// Null while this module shows no panel.
    /// </summary>
    private DebugInfoPanel? _debugInfoPanel;

    /// <summary>
    /// Filled here because a field initializer cannot call an instance method.
    /// </summary>
    public GMModule() => _commands = CreateCommands();

    /// <summary>True when the console window should close after the last command.</summary>
    public bool NeedToClose { get; private set; }

    /// <summary>The command buttons by their index on a console page.</summary>
    public Dictionary<int, (string Label, Func<Task> Action)> CustomCmdButtons =>
        new()
        {
            [0] = ("支付调试", () => CreateTopView<IAPDebugWindow>(waitForRecycle: true)),
            [1] = ("播放剧情", RunAllPlots),
            [2] = ("显示调试信息", ShowDebugInfo),
            [3] = ("关闭调试信息", HideDebugInfo),
            [4] = ("mg 3", () => Task.FromResult(MergeBoard(["mg", "3"]))),
            [5] = ("mg 5", () => Task.FromResult(MergeBoard(["mg", "5"]))),
        };

    /// <summary>Returns the last result message that a command has set.</summary>
    public string GetMessage() => _message;

    public string GetHelpMessage() => HelpMessage;

    public bool ExecCommand(string input)
    {
        // Repeated spaces produce no empty tokens, so "ag  5 2" gives three tokens and a blank
        // line gives none.
        string[] tokens = input.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (tokens.Length == 0)
            return Refuse(InputError);
        if (!_commands.TryGetValue(tokens[0], out var command))
            return Refuse(CommandError);
        // Cleared before the command runs, so that a request from an earlier command does not
        // close the console again.
        NeedToClose = false;
        return command(tokens);
    }

    public async Task RunAllPlots()
    {
        var plots = GetModule<PlotModule>();
        plots.SetDebugEnable(true);
        try
        {
            // Distinct plays a plot once even when several rows share its id.
            foreach (int plotId in GameTables.All<PlotConf_Plot_Record>().Select(row => row.PlotId).Distinct())
            {
                // The pause comes before each plot, the first included, and ends with an exception
                // if the token is cancelled.
                await Wait.Milliseconds(500, GetDestroyToken());
                await plots.EnterPlotAsync(plotId, PlotModule.FirstNodeId);
            }
        }
        finally
        {
            // Runs also after a cancelled wait or a failed plot, so debug mode does not stay on.
            plots.SetDebugEnable(false);
        }
    }

    private async Task ShowDebugInfo()
    {
        // An existing panel is kept, so pressing the button again opens no second one.
        if (_debugInfoPanel == null)
            _debugInfoPanel = await View.CreateTopView<DebugInfoPanel>(GetDestroyToken());
    }

    private Task HideDebugInfo()
    {
        _debugInfoPanel?.Recycle();
        // Forgetting the recycled panel lets the next ShowDebugInfo create a new one.
        _debugInfoPanel = null;
        return Task.CompletedTask;
    }

    /// <summary>
    /// Returns true so that a command can set its message and report success in one expression;
    /// Refuse does the same for failure.
    /// </summary>
    private bool Accept(string message)
    {
        _message = message;
        return true;
    }

    private bool Refuse(string message)
    {
        _message = message;
        return false;
    }
}
