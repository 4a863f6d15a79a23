/*
 * Declares an empty component whose short name also exists in the namespace one.
 */
namespace vrk.engine.tests.content.two;

public sealed class Twin : Component;
