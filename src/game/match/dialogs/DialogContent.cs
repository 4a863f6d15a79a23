using vantrel.match.board;

namespace vantrel.match.dialogs;

/// <summary>What a <see cref="ChoiceDialog"/> asks or lists: its words, its options, and what comes of pressing one.</summary>
public abstract class DialogContent
{
    /// <summary>Who asks; empty for nobody.</summary>
    public virtual string Asker => "";

    /// <summary>What is asked, or what the cards are.</summary>
    public abstract string Title { get; }

    /// <summary>What is shown large until the player looks at an option; null for the first option.</summary>
    public virtual DataComposition? Subject => null;

    /// <summary>Whether there is anything to choose.</summary>
    public virtual bool IsQuestion => true;

    /// <summary>Whether the player may leave it at that. Otherwise they can only put it aside to look at the board.</summary>
    public virtual bool MayClose => false;

    /// <summary>
    /// What the button says that goes on without a choice, or with what is chosen so far, or takes back what led here; empty if an answer is
    /// needed.
    /// </summary>
    public virtual string WayOut => "";

    /// <summary>Whether it still counts what the player answers.</summary>
    public virtual bool IsCurrent => true;

    /// <summary>Whether the cards that it is about lie in these places of the board, so that it can open.</summary>
    public virtual bool HasArrived(IReadOnlyList<CardArea> areas) => true;

    public abstract IReadOnlyList<ChoiceOption.Option> FindOptions();

    /// <summary>An option was pressed. If the same question goes on, its options are asked for again.</summary>
    public abstract void Choose(int index);

    /// <summary>Does what <see cref="WayOut"/> says.</summary>
    public virtual void GoOn()
    {
    }
}
