/*
 * Carries a message alone, and since it is sealed, nothing can derive from it.
 */
namespace vrk.testing;

public sealed class ImageMismatchException(string message) : Exception(message);
