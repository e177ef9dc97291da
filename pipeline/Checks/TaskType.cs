namespace ContentBuild.Checks;

/// <summary>What a task counts; the values of its column Type.</summary>
internal enum TaskType
{
    Merge = 1,
    MergeFive = 2,
    DeliverOrder = 3,
    Buy = 4,
    SpendGold = 5,
    FinishDay = 6,
    LiftFog = 7,
    Fell = 8,
    OpenBox = 9,
    Store = 10,
    UseWorker = 11,
    SeeFirst = 12,
    UseCastle = 13,
    FellWhole = 14,
    SpendDiamonds = 15,
    Build = 16,
    Get = 17,
    Dig = 18,
    ReachLevel = 19,
    SpendEnergy = 20,
    ComeBack = 21,
}
