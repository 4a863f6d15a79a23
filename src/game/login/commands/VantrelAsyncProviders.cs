/*
 * Builds one load out of the scene's collection, archetypes, abilities and game terms, leaving out
 * what is initialized already.
 */
using vantrel.cards;
using vrk.core;
using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data.async;

namespace vantrel.login.commands;

/// <summary>What is loaded each time the player has signed in.</summary>
public static class VantrelAsyncProviders
{
    public static LoadAsyncData GetAsync() => load(
        Finder.FindOrThrow<Collection>(),
        Finder.FindOrThrow<Archetypes>(),
        Finder.FindOrThrow<AbilitiesProvider>(),
        Finder.FindOrThrow<VantrelGameTermsProvider>());

    /// <summary>
    /// The filter is deferred: Initialized is read when the sequence is enumerated, not when Where
    /// is called.
    /// </summary>
    private static LoadAsyncData load(params IAsyncData[] all) => new(all.Where(static data => !data.Initialized));
}
