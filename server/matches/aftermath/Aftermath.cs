using vantrel.server.matches.messages;

namespace vantrel.server.matches.aftermath;

/// <summary>
/// Something that follows from matches, such as a step in a quest, a rank or the next place of a run. Writing the class is all it takes.
/// </summary>
internal abstract class Aftermath
{
    private static readonly Aftermath[] all = Parts.Find<Aftermath>();

    /// <summary>
    /// Whether it follows from every match. What is worth anything to players follows only from those that <see cref="Played.Counts"/>, or they could
    /// let each other win it.
    /// </summary>
    public virtual bool IsForEveryMatch => false;

    /// <summary>
    /// Called once for each person who played, when the match is over for good. What is noted here is stored together with the match's end or
    /// not at all. No match can begin from here.
    /// </summary>
    /// <param name="played">The match, as that person has played it.</param>
    /// <param name="told">What the player is told of it. Its rewards are granted afterwards, all at once: nobody else enters them.</param>
    public abstract void Follow(Played played, VantrelGameCompleted told);

    /// <summary>Has everything follow that there is.</summary>
    public static void FollowAll(Played played, VantrelGameCompleted told)
    {
        if (played.Game.For.IsTrial)
        {
            return;
        }

        foreach (var one in all.Where(one => played.Counts || one.IsForEveryMatch))
        {
            one.TryFollow(played, told);
        }
    }

    /// <summary>If it fails, that keeps nothing else from happening.</summary>
    public void TryFollow(Played played, VantrelGameCompleted told)
    {
        var (rewards, offers, deltas, later) = (told.Rewards.Count, told.OffersBefore.Count, told.AchievementDeltas.Count, played.Afterwards.Count);

        try
        {
            played.Account.Database.Together(() => Follow(played, told));
        }
        catch (Exception fault) when (fault is not IOException)
        {
            // It has noted nothing, so the next match would bring the same again.
            told.TakeBack(rewards, offers, deltas);
            played.Afterwards.RemoveRange(later, played.Afterwards.Count - later);
            played.Server.Journal.Complain(played.Account.Username, $"doesn't get what {GetType().Name} has for them: {fault}");
        }
    }
}
