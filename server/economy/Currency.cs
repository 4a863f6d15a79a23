namespace vantrel.server.economy;

/// <summary>What things can be paid with. The numbers are those of the attributes in which clients find prices.</summary>
internal enum Currency
{
    Gold = 400390,
    Shards = 400391,

    /// <summary>One entry into the forge.</summary>
    ForgeTicket = 400392,

    /// <summary>One entry into a draft.</summary>
    DraftTicket = 400393,

    ExperiencePoints = 400395,
    ConsoleGems = 400396,
    Gems = 2012906479,
    Ticket = -605044899,
    Virtual = -706482148,
    RealMoney = int.MinValue,
}
