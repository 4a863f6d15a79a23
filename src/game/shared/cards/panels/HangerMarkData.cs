namespace vantrel.cards.panels;

/// <summary>Marks a card in the list of a panel.</summary>
/// <param name="sign">The name of an icon.</param>
public sealed class HangerMarkData(string sign) : DataComponent
{
    public string Sign => sign;
}
