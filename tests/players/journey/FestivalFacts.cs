using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey;

/// <summary>What a festival's entry and window tell a player.</summary>
internal static class FestivalFacts
{
    extension(ActivityObj festival)
    {
        public bool IsRunning => festival is { State: ActivityStateType.Open, IsBeforeEnd: true };

        /// <summary>Whether the last free prize has been claimed.</summary>
        public bool IsFinished => festival.HasTrack && festival.RecvProgresses.ContainsKey(festival.AwardList.Count - 1);

        /// <summary>The path of the festival's button on the home screen.</summary>
        public string Entry => $"{Path.GetFileNameWithoutExtension(festival.PrefabPath)}/ImageBG";
    }
}
