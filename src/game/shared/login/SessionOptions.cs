/*
 * Turns the session's text options into typed values. The option properties read through current,
 * which throws while no session is initialized and otherwise builds a Model on the first read, or
 * again once the session has a different options object. The SessionProvider has to be on the same
 * object, where OnCreated picks it up.
 */
using System.Globalization;

namespace vantrel.login;

/// <summary>
/// What the server has decided for this session, beside the <see cref="SessionProvider"/>. What it leaves out, or what can't be
/// read, has the value that is usual.
/// </summary>
public sealed class SessionOptions : Component
{
    private static readonly TimeSpan defaultTimeBetweenThemeDeckGrants = TimeSpan.FromDays(3);
    private static readonly TimeSpan defaultLeaderboardBufferTime = TimeSpan.FromMinutes(30);

    private SessionProvider session = null!;
    private Model? model;

    /// <summary>
    /// To be checked before an option is read, as current throws while this is false.
    /// </summary>
    public bool Initialized => session.Exists() && session.Initialized;

    public bool DeckValidationEnabled => current.DeckValidationEnabled;

    /// <summary>How long a player waits for the next free deck.</summary>
    public TimeSpan TimeBetweenThemeDeckGrants => current.TimeBetweenThemeDeckGrants;

    /// <summary>How long after a tournament its results may still change.</summary>
    public TimeSpan LeaderboardBuffer => current.LeaderboardBuffer;

    public string? DirectPurchaseURL => current.DirectPurchaseURL;

    public string? DirectPurchaseValidationURL => current.DirectPurchaseValidationURL;

    /// <summary>
    /// The model is reused as long as the session returns the same options object, so entries
    /// changed within that object after the first read would go unnoticed.
    /// </summary>
    private Model current
    {
        get
        {
            if (!Initialized)
            {
                throw new InvalidOperationException("There is no session whose options could be read.");
            }

            // Each session has its own.
            return model is not null && model.Source == session.Options ? model : model = new Model(session.Options);
        }
    }

    protected override void OnCreated() => session = Object.GetComponent<SessionProvider>()!;

    private sealed class Model
    {
        public Model(IReadOnlyDictionary<string, string> options)
        {
            Source = options;
            // Off unless the option reads "true", in whatever case; a missing option or "1" counts
            // as off.
            DeckValidationEnabled = bool.TryParse(options.GetValueOrDefault("deckValidationEnabled"), out var isEnabled) && isEnabled;
            DirectPurchaseURL = options.GetValueOrDefault("directPurchaseURL");
            DirectPurchaseValidationURL = options.GetValueOrDefault("directPurchaseValidationURL");
            // Given in milliseconds: "1800000" is 30 minutes, the same as the default. "0" is a
            // valid value and doesn't lead to the default.
            LeaderboardBuffer = readTime("leaderboardBuffer", TimeSpan.FromMilliseconds(1)) ?? defaultLeaderboardBufferTime;

            // Given in whole days, so "3" equals the default. Only a null from readTime leads to
            // the fallback and its warning.
            if (readTime("daysBetweenThemeDeckGrants", TimeSpan.FromDays(1)) is { } interval)
            {
                TimeBetweenThemeDeckGrants = interval;
            }
            else
            {
                Log.Warning("Falling back to default theme deck timespan because we couldn't find session option");
                TimeBetweenThemeDeckGrants = defaultTimeBetweenThemeDeckGrants;
            }

            // NumberStyles.None lets only digits through, so "-1", "1.5" and " 5" give null, as
            // does a missing option. The division checks the range before the multiplication could
            // overflow: with days as the unit, 10675199 still passes and 10675200 gives null.
            TimeSpan? readTime(string name, TimeSpan unit) =>
                long.TryParse(options.GetValueOrDefault(name), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
                && number <= TimeSpan.MaxValue.Ticks / unit.Ticks
                    ? TimeSpan.FromTicks(number * unit.Ticks)
                    : null;
        }

        /// <summary>
        /// Kept so that current can tell whether this model belongs to the session's present
        /// options.
        /// </summary>
        public IReadOnlyDictionary<string, string> Source { get; }

        public bool DeckValidationEnabled { get; }

        public TimeSpan TimeBetweenThemeDeckGrants { get; }

        public TimeSpan LeaderboardBuffer { get; }

        public string? DirectPurchaseURL { get; }

        public string? DirectPurchaseValidationURL { get; }
    }
}
