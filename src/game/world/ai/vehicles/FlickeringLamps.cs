/*
 * Gathers the children whose material has a tint, and on each Tick moves their brightness towards
 * a random goal of their own, drawing a new goal when it is reached.
 */
namespace Brinefang;

/// <summary>The lamps among the children of an object; each grows bright and dim by itself.</summary>
sealed class FlickeringLamps
{
    const float Darkest = 0.1f;
    const float Rate = 2;   // a second
    const string Tint = "_TintColor";

    readonly List<Lamp> lamps = [];

    sealed record Lamp(Material Material, Color Color)
    {
        public float brightness = 1, next = Util.RandRange(Darkest, 1);
    }

    public FlickeringLamps(SceneObject? holder)
    {
        if (!holder) return;
        foreach (var child in holder.Children)
            if (child.Get<MeshRenderer>() is { } bulb && bulb.SharedMaterial is { } look && look.Values.Has(Tint))
                lamps.Add(new Lamp(bulb.Material, look.Values.Color(Tint)));
    }

    public void Tick()
    {
        foreach (var lamp in lamps)
        {
            // Full brightness to the darkest takes 0.45 seconds. MoveTowards stops exactly on the
            // goal, so the comparison below can be exact.
            lamp.brightness = Maths.MoveTowards(lamp.brightness, lamp.next, Rate * Clock.Delta);
            if (lamp.brightness == lamp.next) lamp.next = Util.RandRange(Darkest, 1);
            // Scales the stored colour rather than the current one, so dimming doesn't add up;
            // alpha stays as it was.
            var (color, light) = (lamp.Color, lamp.brightness);
            lamp.Material.Values.Set(Tint, new Color(color.R * light, color.G * light, color.B * light, color.A));
        }
    }
}
