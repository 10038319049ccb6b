namespace Brinefang;

/// <summary>Beside a spawner, and made before it: gives it another template while a remote switch is on.</summary>
public class AlternativeSpawner : Component
{
    public SceneObject? m_alternativePrefab;
    public string key = "UsePlasticBottle";

    static readonly PerSession<bool> logDone = new();

    protected override void OnCreate()
    {
        if (!m_alternativePrefab || !RemoteConfigManager.Instance.GetVariableBoolean("RemoteConfigSwitch." + key, false)) return;
        if (Get<Spawner>() is { } spawner) spawner.m_spawnObject = m_alternativePrefab;
        if (logDone.Value) return;
        logDone.Value = true;
        Log.Info($"RemoteConfigSwitch.{key} is active");
    }
}
