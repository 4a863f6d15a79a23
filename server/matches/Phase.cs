namespace vantrel.server.matches;

internal enum Phase
{
    /// <summary>Both players decide whether they keep their hands.</summary>
    Opening,

    Start,
    Main,
    Block,

    /// <summary>Blocks are declared, and both players can answer before anything is dealt.</summary>
    BeforeFight,

    Fight,
    End,
}
