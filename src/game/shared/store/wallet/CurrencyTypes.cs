namespace vantrel.store.wallet;

/// <summary>What things are paid with. The numbers are the keys of the attributes that hold prices.</summary>
public enum CurrencyTypes
{
    /// <summary>Gold, which players win.</summary>
    VantrelBux = 400390,

    /// <summary>Shards, for single cards.</summary>
    VantrelStones = 400391,

    VantrelForgeTicket = 400392,
    VantrelDraftTicket = 400393,
    VantrelXPoints = 400395,

    /// <summary>Gems that only a console has.</summary>
    VantrelSwitchGems = 400396,

    /// <summary>Gems, which are bought with money.</summary>
    RealCurrency = 2012906479,

    TicketCurrency = -605044899,
    VirtualCurrency = -706482148,

    /// <summary>Money itself.</summary>
    RMT = int.MinValue,
}
