/*
 * Keeps one model for each context name, ignoring case, and fills it from the server's answers.
 * GetGameTerms works before an answer has come: getOrAdd makes an empty model, and take later
 * fills that same object, so its view shows the new terms.
 */
using vrk.core.serverData;

namespace vrk.core.gameTerms;

/// <summary>Gets the terms from the game server.</summary>
public sealed class ZarnGameTermsSource(SessionProvider session) : ZarnSource<GameTermsAsDict>(session), IGameTermsSource
{
    private readonly Dictionary<string, MutableGameTermsForContext> map = new(StringComparer.OrdinalIgnoreCase);

    public GameTermsForContext GetGameTerms(string context) => getOrAdd(context).AsReadOnly;

    protected override void ask() => sessionProvider.Write(new GetGameTerms());

    protected override void take(GameTermsAsDict answer)
    {
        // Begins with all known contexts and drops those the answer names. The rest are emptied
        // but stay in the map, since their views may still be held.
        var toClear = new HashSet<MutableGameTermsForContext>(map.Values);

        foreach (var (context, terms) in answer.Dict)
        {
            var known = getOrAdd(context);
            toClear.Remove(known);
            known.Set(terms);
        }

        foreach (var missing in toClear)
        {
            missing.Set(null);
        }
    }

    /// <summary>The terms stay until the next ones arrive: views go on showing them.</summary>
    protected override void forget()
    {
    }

    private MutableGameTermsForContext getOrAdd(string context)
    {
        if (!map.TryGetValue(context, out var terms))
        {
            map.Add(context, terms = new MutableGameTermsForContext(context));
        }

        return terms;
    }
}
