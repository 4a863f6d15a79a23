namespace vrk.core.services;

/// <summary>Marks the components that <see cref="GameManagers"/> registers.</summary>
public interface IGameManager;
