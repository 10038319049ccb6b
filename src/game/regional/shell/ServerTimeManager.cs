/*
 * Declares an empty type, which keeps no time itself.
 */
namespace Brinefang;

public class ServerTimeManager;
