using vantrel.server.matches.decisions;

namespace vantrel.server.matches;

/// <summary>
/// Something that is still to be done. It never changes, so that a match can be copied while it waits for a decision, and go on in
/// both copies.
/// </summary>
internal abstract record Step
{
    /// <summary>Whether it belongs to an ability or spell that has begun: others that were set off wait until that is over.</summary>
    public virtual bool BelongsToAbility => false;

    /// <summary>Does it, or asks a player with <see cref="Match.Ask"/>.</summary>
    public abstract void Do(Match match);

    /// <summary>Goes on with an answer that was allowed.</summary>
    public virtual void Answered(Match match, Decision decision, Answer answer) =>
        throw new InvalidOperationException($"{GetType().Name} has asked nothing.");
}
