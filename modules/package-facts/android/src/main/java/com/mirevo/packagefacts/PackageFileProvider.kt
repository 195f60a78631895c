package com.mirevo.packagefacts

import androidx.core.content.FileProvider

/** Lends a package file to the system's installer. A class of our own, since a manifest holds each class once. */
class PackageFileProvider : FileProvider()
