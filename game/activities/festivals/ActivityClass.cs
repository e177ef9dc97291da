namespace Hotfix.Common.Constant;

/// <summary>Where a festival comes from (tables or server), and how it is timed.</summary>
public enum ActivityClass
{
    /// <summary>From the tables; opens at a level of the main island.</summary>
    Local = 1,

    /// <summary>From the server, with a preview, an opening and an end.</summary>
    Sever = 2,

    /// <summary>From the server; always open.</summary>
    Pernanment = 3,

    /// <summary>Timed like <see cref="Sever"/>.</summary>
    SeverNoLimit = 4,
}
