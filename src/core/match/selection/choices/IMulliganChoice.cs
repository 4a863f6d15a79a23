namespace vrk.core.match.selection.choices;

/// <summary>The choice between the first hand and another one.</summary>
public interface IMulliganChoice : ISelectionNode
{
    int MulliganRound { get; }

    int MaxMulligans { get; }

    int CardsDrawn { get; }

    /// <summary>Null until it is made.</summary>
    bool? MulliganChoice { get; }

    void MakeMulliganChoice(bool mulligan);
}
