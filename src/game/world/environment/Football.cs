/*
 * An empty component that adds no behaviour of its own.
 */
namespace Brinefang;

[Pending("nobody plays football yet")]
public class Football : Component;
