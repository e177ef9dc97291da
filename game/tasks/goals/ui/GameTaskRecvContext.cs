using XlsxConvert.Auto.TaskConf;

namespace Hotfix.Game.Common.EventContexts;

/// <summary>The player claims a goal. <paramref name="Reward"/> is the text from which <paramref name="RewardList"/> was read.</summary>
public sealed record GameTaskRecvContext(TaskConf_task_Record Task, List<Reward> RewardList, string Reward);
