using System.Globalization;
using vrk.engine.text;

namespace vrk.core.localization;

/// <summary>The texts that the player reads, by key. The case of keys doesn't matter.</summary>
public static class L
{
    private static readonly PerGame<Store> ofGame = new(static () =>
    {
        var store = new Store();
        Engine.Current.Drawing.Texts.Source = store;
        return store;
    });

    /// <summary>For texts that are asked for where no game runs, by a tool or a debugger.</summary>
    private static readonly Store ofProcess = new();

    /// <summary>Where the texts are. Until start-up puts the database here there are none, and every key stands for itself.</summary>
    public static ILocalizer Localizer
    {
        get => store.Localizer;
        set => store.Localizer = value;
    }

    /// <summary>Rises when texts, the language or the store change. Whoever keeps a text looks it up again then.</summary>
    public static ulong Version => store.Version;

    private static Store store => Engine.TryCurrent is null ? ofProcess : ofGame.Value;

    /// <summary>The text for a key. A key without a text comes back as it is.</summary>
    public static string LT(string key) => Localizer.Localize(key);

    /// <summary>
    /// The text for a key, with the arguments in the places of {0}, {1} and so on. Strings stand there as they are, also with what would be marks in a
    /// text: they may be what a player has written. Words that do have marks are given as a <see cref="LocalizableText"/>.
    /// </summary>
    public static string LT(string key, params object?[]? args) => Localizer.Localize(key, asWritten(args));

    /// <inheritdoc cref="LT(string)"/>
    public static string Localize(string key) => Localizer.Localize(key);

    /// <inheritdoc cref="LT(string, object[])"/>
    public static string Localize(string key, params object?[]? args) => LT(key, args);

    /// <summary>The text for a key, or what was given if that is a text already.</summary>
    public static string LocalizeIfNeeded(string text) => Localizer.Localize(text);

    /// <param name="key">The key.</param>
    /// <param name="value">The text, or the key itself.</param>
    /// <returns>Whether there is a text.</returns>
    public static bool TryLocalize(string key, out string value) => Localizer.TryLocalize(key, out value);

    /// <inheritdoc cref="TryLocalize(string, out string)"/>
    public static bool TryLocalize(string key, out string value, params object?[]? args) => Localizer.TryLocalize(key, out value, asWritten(args));

    /// <summary>A whole number as players write it, such as 1,250.</summary>
    public static string Amount<T>(T number)
        where T : IFormattable => number.ToString("N0", CultureInfo.CurrentCulture);

    /// <summary>Words one after the other, with what the player's language puts between them. They keep their marks.</summary>
    public static string Join(IEnumerable<string> words) => words.DefaultIfEmpty("").Aggregate(
        static (list, word) => Localizer.TryLocalize("words.list", out var longer, list, word) ? longer : $"{list}, {word}");

    public static bool Has(string? key) => !string.IsNullOrEmpty(key) && Localizer.Has(key);

    private static object?[]? asWritten(object?[]? args) =>
        args is null ? null : Array.ConvertAll(args, static one => one is string text ? Markup.Escape(text) : one);

    private sealed class Store : ITextSource
    {
        private ILocalizer localizer = new LocalizationLookup();

        /// <summary>Put on top of a store's version if it isn't above that of the store before it.</summary>
        private ulong raise;

        public ILocalizer Localizer
        {
            get => localizer;
            set
            {
                var shown = Version;
                localizer = value;
                raise = value.Version > shown ? 0 : shown + 1 - value.Version;
            }
        }

        public ulong Version => localizer.Version + raise;

        public string Find(string key) => StringUtil.ParseNewLines(localizer.Localize(key));
    }
}
