namespace vantrel.server.cards;

/// <summary>The colours, by the client's names.</summary>
internal enum Color
{
    Fire,
    Time,
    Justice,
    Primal,
    Shadow,
}
