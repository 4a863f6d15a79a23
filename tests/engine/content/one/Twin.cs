/*
 * Declares an empty component whose short name also exists in the namespace two.
 */
namespace vrk.engine.tests.content.one;

public sealed class Twin : Component;
