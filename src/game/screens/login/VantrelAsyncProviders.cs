using vantrel.cards;
using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.serverData;
using vrk.core.services;

namespace vantrel.login;

/// <summary>What is loaded each time the player has signed in.</summary>
public static class VantrelAsyncProviders
{
    public static LoadAsyncData GetAsync() => load(
        Finder.FindOrThrow<Collection>(),
        Finder.FindOrThrow<Archetypes>(),
        Finder.FindOrThrow<AbilitiesProvider>(),
        Finder.FindOrThrow<VantrelGameTermsProvider>());

    private static LoadAsyncData load(params IAsyncData[] all) => new(all.Where(static data => !data.Initialized));
}
