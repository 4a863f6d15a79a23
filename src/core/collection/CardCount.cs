/*
 * Splits the owned copies of a card into two numbers. As a mutable struct, a changed copy counts
 * only once it is stored back.
 */
namespace vrk.core.collection;

/// <summary>How many copies of a card the player owns.</summary>
public record struct CardCount(int Tradable, int Nontradable)
{
    public readonly int Total => Tradable + Nontradable;

    public readonly int GetCountByTradable(bool isTradable) => isTradable ? Tradable : Nontradable;

    public void SetCountByTradable(bool isTradable, int count)
    {
        if (isTradable)
        {
            Tradable = count;
        }
        else
        {
            Nontradable = count;
        }
    }
}
